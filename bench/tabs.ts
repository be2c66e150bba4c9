import type { Locator, Page } from 'playwright-core'
import type { Bench } from './stand'

const rounds = 5

/** From the touch of a tab to the frame that shows it. */
export default {
  name: 'tabs',
  async run({ address, phone, figure }) {
    const first: number[][] = [[], [], [], []]
    const again: number[] = []
    for (let round = 0; round < rounds; round++) {
      const { page, close } = await phone()
      await page.goto(address)
      const tabs = page.locator('.kit-tab-item')
      await tabs.last().waitFor()
      await page.waitForTimeout(2000)
      for (const [place, times] of first.entries()) times.push(await timeOfTap(page, tabs.nth(place + 1)))
      for (const index of [0, 1, 2, 3, 4]) again.push(await timeOfTap(page, tabs.nth(index)))
      await close()
    }
    for (const [place, times] of first.entries())
      figure(`tabs: tab ${place + 2} for the first time`, times, 'ms', { atMost: 40 })
    figure('tabs: switch back to a tab', again, 'ms', { atMost: 35 })
  },
} satisfies Bench

/** A bare touch: what the test driver checks before its own taps would count as work of the app. */
async function timeOfTap(page: Page, tab: Locator): Promise<number> {
  const { x, y, width, height } = (await tab.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  const painted = page.evaluate(timeOfNextTap)
  await page.evaluate(() => {}) // by now it listens
  await page.touchscreen.tap(x + width / 2, y + height / 2)
  const time = await painted
  await page.waitForTimeout(300)
  return time
}

/** Runs in the page: from the next tap to the frame that shows what it has done. */
export function timeOfNextTap(): Promise<number> {
  return new Promise((resolve) =>
    addEventListener(
      'click',
      ({ timeStamp }) =>
        requestAnimationFrame(() => {
          // The message comes after the frame has been laid out and painted.
          const { port1, port2 } = new MessageChannel()
          port1.onmessage = () => resolve(performance.now() - timeStamp)
          port2.postMessage(undefined)
        }),
      { capture: true, once: true },
    ),
  )
}
