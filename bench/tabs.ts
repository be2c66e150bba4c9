import type { Bench } from './stand'

/** From the touch of a tab to the frame that shows it. */
export default {
  name: 'tabs',
  async run({ address, phone, figure }) {
    const { page, close } = await phone()
    await page.goto(address)
    const tabs = page.locator('nav button')
    await tabs.last().waitFor()
    await page.waitForTimeout(2000)

    const first: number[] = []
    const again: number[] = []
    for (const times of [first, again, again, again])
      for (const index of [1, 2, 3, 4, 0]) {
        const painted = page.evaluate(timeOfNextTap)
        await tabs.nth(index).tap()
        times.push(await painted)
        await page.waitForTimeout(300)
      }
    await close()
    figure('tabs: switch to a tab for the first time', Math.max(...first), 'ms', { atMost: 50 })
    figure('tabs: switch back to a tab', again, 'ms', { atMost: 50 })
  },
} satisfies Bench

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
