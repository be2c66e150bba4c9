import type { Frame, Page } from 'playwright-core'

export function findWebScreen(page: Page, route: string): Frame {
  const frame = page
    .frames()
    .findLast((candidate) => candidate.url().includes(`#/${route}`) && !candidate.isDetached())
  if (!frame) throw new Error(`no web screen at ${route}`)
  return frame
}

/** Runs in a web screen: its next tap is the one that `measureTapMarkTo` starts from. */
export function markTap(): void {
  addEventListener('click', () => parent.performance.mark('tap'), { capture: true, once: true })
}

/** Runs in the app: measures from the next mark "tap" to the frame in which a web screen shows the element. */
export function measureTapMarkTo(selector: string): Promise<number> {
  const taps = () => performance.getEntriesByName('tap')
  const tapsBefore = taps().length
  return new Promise((resolve) => {
    const check = () => {
      const isShown = [...document.querySelectorAll('iframe')].some((screen) =>
        screen.contentDocument?.querySelector(selector),
      )
      const isCovered = [...document.querySelectorAll('.web-screen')].at(-1)?.querySelector('.cover')
      if (taps().length <= tapsBefore || !isShown || isCovered) return requestAnimationFrame(check)
      // Messages are handled after the frame has been painted.
      const { port1, port2 } = new MessageChannel()
      // The app repeats a tap that came before it.
      port1.onmessage = () => resolve(performance.now() - (taps()[tapsBefore]?.startTime ?? NaN))
      port2.postMessage(undefined)
      return 0
    }
    check()
  })
}
