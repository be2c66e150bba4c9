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

/**
 * In a browser, back is a step through its history. The app keeps one step in hand: when the browser takes it,
 * the app acts on the press and steps forward again, so the next one finds it in place.
 */
export function watchBackPresses(): void {
  addEventListener('keydown', (event) => {
    if (event.key === 'Escape' && !event.defaultPrevented && !event.isComposing) pressBack()
  })

  let step = stepOf(history.state)
  addEventListener('popstate', ({ state }) => {
    if (stepOf(state) >= step) return
    history.forward()
    pressBack()
  })

  // Browsers pass over a step that was made before the user has touched the page.
  function holdStep(): void {
    if (step) return
    step = 1
    history.pushState({ ...history.state, step }, '')
  }
  for (const touch of ['click', 'keydown']) addEventListener(touch, holdStep, { capture: true, once: true })
}

const stepOf = (state: unknown) =>
  typeof state === 'object' && state && 'step' in state && typeof state.step === 'number' ? state.step : 0
