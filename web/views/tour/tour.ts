/*
 * Runs a guided tour with driver.js over elements found by selector. Scroll positions are saved
 * before the tour starts and put back when the member finishes or closes it, just before `done` is
 * called. Ending it through the returned function skips both.
 */
import 'driver.js/dist/driver.css'
import '@common/styles/tour.css'
import { escapeMarkup } from '@common/texts/escapeMarkup'
import { driver, type DriveStep } from 'driver.js'
import { useLanguage } from '../../session/useLanguage'

export interface TourStep {
  selector: string
  title: string
  text: string
  side: 'top' | 'bottom'
  /**
   * Centred if missing or undefined.
   */
  align?: 'start' | 'center' | 'end'
}

/**
 * Highlights some elements of the screen one by one. Closing it restores the scroll position.
 * Returns a function that ends it without calling `done`.
 */
export function startTour(steps: readonly TourStep[], done: () => void): () => void {
  const { t } = useLanguage()
  // Has to run before `drive()`, because driver.js scrolls highlighted elements into view.
  const restoreScroll = saveScrollPositions(steps)
  let isAborted = false
  // driver.js inserts the pop-up's texts as HTML, hence the escaping.
  const tour = driver({
    steps: steps.map(({ selector: element, title, text, side, align = 'center' }): DriveStep => ({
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
    showProgress: steps.length > 1,
    progressText: '{{current}} / {{total}}',
    nextBtnText: escapeMarkup(t('termGuid.next')),
    doneBtnText: escapeMarkup(t('confirm')),
    onDestroyed: () => {
      if (isAborted) return
      restoreScroll()
      done()
    },
  })
  tour.drive()
  return () => {
    // Set before `destroy()`, which triggers `onDestroyed`; otherwise an aborted tour would call
    // `done` as if the member had ended it.
    isAborted = true
    tour.destroy()
  }
}

function saveScrollPositions(steps: readonly TourStep[]): () => void {
  // Steps often share ancestors; keyed by element, each is stored once. The walk starts at the
  // parent, so a highlighted element's own scroll offset isn't kept, and a selector without a
  // match adds nothing.
  const positions = new Map<Element, number>()
  for (const { selector } of steps)
    for (let box = document.querySelector(selector)?.parentElement; box; box = box.parentElement)
      positions.set(box, box.scrollTop)
  return () => positions.forEach((top, box) => (box.scrollTop = top))
}
