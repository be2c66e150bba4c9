import type { Locator, Page } from 'playwright-core'
import type { Bench } from './context'

const rounds = 5

/** From the touch of a tab to the frame that shows it. */
export default {
  name: 'tabs',
  async run({ address, openPhone, report }) {
    const first: number[][] = [[], [], [], []]
    const later: number[] = []
    for (let round = 0; round < rounds; round++) {
      const { page, close } = await openPhone()
      await page.goto(address)
      const tabs = page.locator('.kit-tab-item')
      await tabs.last().waitFor()
      await page.waitForTimeout(2000)
      for (const [index, times] of first.entries()) times.push(await measureTap(page, tabs.nth(index + 1)))
      for (const index of [0, 1, 2, 3, 4]) later.push(await measureTap(page, tabs.nth(index)))
      await close()
    }
    for (const [index, times] of first.entries())
      report(`tabs: tab ${index + 2} for the first time`, times, 'ms', { atMost: 40 })
    report('tabs: switch back to a tab', later, 'ms', { atMost: 35 })
  },
} satisfies Bench

/** Taps by coordinates: the checks that Playwright makes before `tap()` would count as work of the app. */
async function measureTap(page: Page, tab: Locator): Promise<number> {
  const { x, y, width, height } = (await tab.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  const painted = page.evaluate(measureNextTap)
  await page.evaluate(() => {}) // the listener is there
  await page.touchscreen.tap(x + width / 2, y + height / 2)
  const time = await painted
  await page.waitForTimeout(300)
  return time
}

/** Runs in the page: measures from the next tap to the frame that shows its effect. */
export function measureNextTap(): Promise<number> {
  return new Promise((resolve) =>
    addEventListener(
      'click',
      ({ timeStamp }) =>
        requestAnimationFrame(() => {
          // Messages are handled after the frame has been painted.
          const { port1, port2 } = new MessageChannel()
          port1.onmessage = () => resolve(performance.now() - timeStamp)
          port2.postMessage(undefined)
        }),
      { capture: true, once: true },
    ),
  )
}
