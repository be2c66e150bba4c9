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

/** Browsers keep `history.state` over reloads, so the count continues there. */
let historyStep = 0

const stepOf = (state: unknown) =>
  typeof state === 'object' && state && 'step' in state && typeof state.step === 'number' ? state.step : 0

/** Adds an entry to the browser's history, so that back stays in the app. */
export function addHistoryEntry(): void {
  historyStep++
  history.pushState({ ...history.state, step: historyStep }, '')
}

/** Browsers skip history entries made before the user's first tap or key, so the first entry is made after it. */
export const addFirstHistoryEntry = (): void =>
  void idleTime(300).then(() => historyStep || addHistoryEntry())

/** Closes what the Escape key would close: first a sheet inside a page or one of its web views. */
export function pressEscape(page = document): void {
  findFocused(page).dispatchEvent(
    new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true }),
  )
}

/**
 * Browsers handle back as a step through their history. The app keeps one entry of its own there: when the browser leaves it,
 * the app handles the press and goes forward again.
 */
export function watchBackPresses(signal: AbortSignal): void {
  const onEscape = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.defaultPrevented && !event.isComposing) pressBack()
  }
  addEventListener('keydown', onEscape, { signal })

  historyStep = stepOf(history.state)
  const onPopState = ({ state }: PopStateEvent) => {
    if (stepOf(state) >= historyStep) return
    history.forward()
    pressEscape()
  }
  addEventListener('popstate', onPopState, { signal })

  for (const touch of ['click', 'keydown'])
    addEventListener(touch, addFirstHistoryEntry, { capture: true, once: true, signal })
}
