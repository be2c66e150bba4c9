import type { Frame, Page } from 'playwright-core'

/** The web screen that was opened last on a route. */
export function screenAt(page: Page, route: string): Frame {
  const frame = page.frames().findLast((each) => each.url().includes(`#/${route}`) && !each.isDetached())
  if (!frame) throw new Error(`no web screen at ${route}`)
  return frame
}

/** Runs in a web screen: the next tap there counts for the whole app. */
export function markTap(): void {
  addEventListener('click', () => parent.performance.mark('tap'), { capture: true, once: true })
}

/** Runs in the app: from the mark "tap" that is still to come to the frame in which the screen on top shows this. */
export function timeTo(selector: string): Promise<number> {
  const taps = () => performance.getEntriesByName('tap')
  const before = taps().length
  return new Promise((resolve) => {
    const look = () => {
      const isThere = [...document.querySelectorAll('iframe')].some((screen) =>
        screen.contentDocument?.querySelector(selector),
      )
      const isCovered = [...document.querySelectorAll('.web-screen')].at(-1)?.querySelector('.cover')
      if (taps().length <= before || !isThere || isCovered) return requestAnimationFrame(look)
      // The message comes after the frame has been laid out and painted.
      const { port1, port2 } = new MessageChannel()
      port1.onmessage = () => resolve(performance.now() - (taps().at(-1)?.startTime ?? NaN))
      port2.postMessage(undefined)
      return 0
    }
    look()
  })
}
