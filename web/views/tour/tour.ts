import 'driver.js/dist/driver.css'
import '@common/styles/tour.css'
import { driver, type DriveStep } from 'driver.js'
import { useLanguage } from '../../session/useLanguage'

export interface Place {
  /** A selector. */
  at: string
  title: string
  text: string
  side: 'top' | 'bottom'
  align?: 'start' | 'center' | 'end'
}

/** Leads through some places of the screen, which can't be used meanwhile. The answer ends it early. */
export function startTour(places: readonly Place[], done: () => void): () => void {
  const { t } = useLanguage()
  let isLeft = false
  const tour = driver({
    steps: places.map(({ at: element, title, text: description, side, align = 'center' }): DriveStep => ({
      element,
      popover: { title, description, side, align },
    })),
    allowClose: false,
    allowKeyboardControl: false,
    disableActiveInteraction: true,
    stagePadding: 6,
    stageRadius: 8,
    showButtons: ['next'],
    showProgress: places.length > 1,
    progressText: '{{current}} / {{total}}',
    nextBtnText: t('termGuid.next'),
    doneBtnText: t('confirm'),
    onDestroyed: () => isLeft || done(),
  })
  tour.drive()
  return () => {
    isLeft = true
    tour.destroy()
  }
}
