import 'driver.js/dist/driver.css'
import '@common/styles/tour.css'
import { escapeMarkup } from '@common/texts/escapeMarkup'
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

/**
 * Highlights some elements of the screen one by one. Closing it restores the scroll position.
 * Returns a function that ends it without calling `done`.
 */
export function startTour(places: readonly Place[], done: () => void): () => void {
  const { t } = useLanguage()
  const goBack = keepPlace(places)
  let isLeft = false
  const tour = driver({
    steps: places.map(({ at: element, title, text, side, align = 'center' }): DriveStep => ({
      element,
      popover: { title: escapeMarkup(title), description: escapeMarkup(text), side, align },
    })),
    // Taps beside the pop-up may be meant for the highlighted element.
    overlayClickBehavior: 'none',
    allowKeyboardControl: false,
    disableActiveInteraction: true,
    stagePadding: 6,
    stageRadius: 8,
    showButtons: ['next', 'close'],
    closeBtnLabel: t('quxiao'),
    showProgress: places.length > 1,
    progressText: '{{current}} / {{total}}',
    nextBtnText: escapeMarkup(t('termGuid.next')),
    doneBtnText: escapeMarkup(t('confirm')),
    onDestroyed: () => {
      if (isLeft) return
      goBack()
      done()
    },
  })
  tour.drive()
  return () => {
    isLeft = true
    tour.destroy()
  }
}

/** The tour scrolls to each element. Returns a function that restores the positions. */
function keepPlace(places: readonly Place[]): () => void {
  const stood = new Map<Element, number>()
  for (const { at } of places)
    for (let box = document.querySelector(at)?.parentElement; box; box = box.parentElement)
      stood.set(box, box.scrollTop)
  return () => stood.forEach((top, box) => (box.scrollTop = top))
}
