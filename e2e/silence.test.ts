import { setTimeout as wait } from 'node:timers/promises'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { openSlowLine } from './slowLine'

const app = await startApp()

/** In seconds after the first packet of the page. */
const moments = [0.3, 0.7, 1, 2, 3, 4, 6, 10, 18, 30]

test('a line that falls silent at any moment of the start takes nothing from the app for good', async () => {
  const seconds = await Promise.all(moments.map(timeToRecover))
  // It takes 5 to 13 s. Without new connections nothing comes for half a minute, or ever.
  expect(seconds.filter((each) => each > 25)).toEqual([])
})

/** Until the phone has moving prices, Markets and the log-in. */
async function timeToRecover(moment: number): Promise<number> {
  const line = await openSlowLine({ bytesPerSecond: 200_000, delayMs: 100 })
  try {
    const page = await app.open({ over: line.address })
    await wait(moment * 1000)
    line.silence()
    const since = performance.now()

    const price = page.locator('.rank-row', { hasText: 'BTC/USDT' }).locator('.middle').first()
    const first = await price.innerText()
    await expect.poll(() => price.innerText()).not.toBe(first)
    await page.getByRole('button', { name: 'Markets' }).tap()
    await page.locator('.quotes').getByText('BTC/USDT').first().waitFor()
    await page.getByRole('button', { name: 'Home' }).tap()
    await page.getByRole('button', { name: 'Log in', exact: true }).first().tap()
    const login = page.frameLocator('iframe >> visible=true')
    await login.getByPlaceholder('Enter your password').waitFor()
    return (performance.now() - since) / 1000
  } finally {
    line.stop()
  }
}
