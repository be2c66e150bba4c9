import { startServer } from '../server'
import type { Bench } from './context'

/** From a typed letter to the frame that shows its results among 1,500 pairs. */
export default {
  name: 'search',
  async run({ openPhone, report }) {
    const server = await startServer({ exchange: { log: () => {}, markets: { pairs: 1500 } } })
    const address = `http://localhost:${server.port}`
    const { page, close } = await openPhone({ address })
    try {
      await page.goto(address)
      await page.locator('.kit-tab-item').nth(1).tap()
      await page.getByText('BTC/USDT', { exact: true }).filter({ visible: true }).first().waitFor()
      await page.getByRole('button', { name: 'Search' }).tap()
      const field = page.getByRole('searchbox')

      await page.evaluate(watchInputDelay)

      for (const tab of ['All', 'Spot']) {
        await field.fill('t')
        await page.locator('.search-results').getByRole('tab', { name: tab }).tap()
        await page.waitForTimeout(2000)
        await field.focus()
        await page.evaluate(readInputDelays)
        for (const letter of 'eaorinsu')
          for (const key of [letter, 'Backspace']) {
            await page.keyboard.press(key)
            await page.waitForTimeout(300)
          }
        const times = await page.evaluate(readInputDelays)
        report(`search: from a letter to its results, ${tab}`, times, 'ms', { atMost: 50 })
      }
    } finally {
      await close()
      await server.stop()
    }
  },
} satisfies Bench

/** Runs in the page: records the time from each input to its frame, for `readInputDelays`. */
export function watchInputDelay(): void {
  const times: number[] = []
  Object.assign(window, { times })
  const record = ({ timeStamp }: Event) =>
    requestAnimationFrame(() => {
      // Messages are handled after the frame has been painted.
      const { port1, port2 } = new MessageChannel()
      port1.onmessage = () => times.push(performance.now() - timeStamp)
      port2.postMessage(undefined)
    })
  addEventListener('input', record, { capture: true })
}

/** Runs in the page: returns what was recorded since the last call. */
export const readInputDelays = () => (window as unknown as { times: number[] }).times.splice(0)
