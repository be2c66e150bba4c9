import { focused } from './focus'
import { idleTime } from './motion'
import { alerts } from './notices'
import { topPopup } from './popups'
import { frontPage, pages } from './stack'

/** What the back button of the phone does: the topmost thing on the screen takes the press. */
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

let step = 0

const stepOf = (state: unknown) =>
  typeof state === 'object' && state && 'step' in state && typeof state.step === 'number' ? state.step : 0

/** Puts a step of the browser's history between the app and whatever was before it. */
export function holdStep(): void {
  step++
  history.pushState({ ...history.state, step }, '')
}

/**
 * Browsers pass over a step that was made before the user has touched the page, or a web view in it. What he wants comes
 * first.
 */
export const holdFirstStep = (): void => void idleTime(300).then(() => step || holdStep())

/** Whatever the Escape key would close goes first: a panel inside a page, or inside a web view of it. */
export function pressEscape(page = document): void {
  focused(page).dispatchEvent(
    new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true }),
  )
}

/**
 * In a browser, back is a step through its history. The app keeps one step in hand: when the browser takes it,
 * the app acts on the press and steps forward again, so the next press finds it in place.
 */
export function watchBackPresses(signal: AbortSignal): void {
  const onEscape = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.defaultPrevented && !event.isComposing) pressBack()
  }
  addEventListener('keydown', onEscape, { signal })

  step = stepOf(history.state)
  const onStep = ({ state }: PopStateEvent) => {
    if (stepOf(state) >= step) return
    history.forward()
    pressEscape()
  }
  addEventListener('popstate', onStep, { signal })

  for (const touch of ['click', 'keydown'])
    addEventListener(touch, holdFirstStep, { capture: true, once: true, signal })
}
