import { findFocused } from './focus'
import { idleTime } from './motion'
import { alerts } from './notices'
import { topPopup } from './popups'
import { frontPage, pages } from './stack'

/** Handles the phone's back button: the topmost alert, pop-up or page takes the press. */
export function pressBack(): void {
  if (alerts[0]) return alerts[0].close()
  const popup = topPopup()
  if (popup) {
    if (!popup.page.pressBack()) popup.window.close()
    return
  }
  const page = frontPage()
  if (page && !page.pressBack() && !page.isTab) pages.back()
}

/** Enough history entries that quick back presses don't leave the app. */
const minEntries = 3

/** The entry on top, and the one that the browser is at. Browsers keep `history.state` over reloads. */
let lastStep = 0
let currentStep = 0

const stepOf = (state: unknown) =>
  typeof state === 'object' && state && 'step' in state && typeof state.step === 'number' ? state.step : 0

/** An entry to add once the browser is at the last one again. */
let isEntryDue = false

/** Adds an entry to the browser's history, so that back stays in the app. */
export function addHistoryEntry(): void {
  // Firefox would report the step forward as another back press.
  isEntryDue = currentStep < lastStep
  if (isEntryDue) return
  currentStep = ++lastStep
  history.pushState({ ...history.state, step: lastStep }, '')
}

/** Browsers skip entries that were added without a tap or key, so each of the first taps adds one. */
export const addEntryAfterTap = (): void =>
  void idleTime(300).then(() => lastStep < minEntries && addHistoryEntry())

/** Closes what the Escape key would close: first a sheet inside a page or one of its web views. */
export function pressEscape(page = document): void {
  findFocused(page).dispatchEvent(
    new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true }),
  )
}

/**
 * Browsers handle back as a step through their history. The app keeps entries of its own there: when the browser leaves the last
 * one, the app handles the press and goes forward again.
 */
export function watchBackPresses(signal: AbortSignal): void {
  const onEscape = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.defaultPrevented && !event.isComposing) pressBack()
  }
  addEventListener('keydown', onEscape, { signal })

  currentStep = lastStep = stepOf(history.state)
  const onPopState = ({ state }: PopStateEvent) => {
    const isBack = stepOf(state) < currentStep
    currentStep = stepOf(state)
    if (currentStep < lastStep) history.forward()
    else if (isEntryDue) addHistoryEntry()
    if (isBack) pressEscape()
  }
  addEventListener('popstate', onPopState, { signal })

  for (const touch of ['click', 'keydown'])
    addEventListener(touch, addEntryAfterTap, { capture: true, signal })
}
