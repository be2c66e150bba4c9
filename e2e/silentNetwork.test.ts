import { setTimeout as wait } from 'node:timers/promises'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { openSlowNetwork } from './slowNetwork'

const app = await startApp()

/** Counted from the arrival of the first script, without which nothing can recover. */
const silentAfterSeconds = [0.3, 0.7, 1, 2, 3, 4, 6, 10, 18, 30]

test('recovers when all connections fall silent at any moment of the start', async () => {
  const seconds = await Promise.all(silentAfterSeconds.map(timeToRecover))
  // Usually 5 to 13 s. Without new connections it takes half a minute or never ends.
  expect(seconds.filter((duration) => duration > 25)).toEqual([])
})

/** Measures the seconds until live prices, the markets tab and the login work. */
async function timeToRecover(delaySeconds: number): Promise<number> {
  const network = await openSlowNetwork({ bytesPerSecond: 200_000, delayMs: 100 })
  try {
    const page = await app.open({ proxyAddress: network.address })
    await page.locator('script').first().waitFor({ state: 'attached' })
    await wait(delaySeconds * 1000)
    network.silence()
    const startedAt = performance.now()

    const price = page.locator('.rank-row', { hasText: 'BTC/USDT' }).locator('.middle').first()
    const initialPrice = await price.innerText()
    await expect.poll(() => price.innerText()).not.toBe(initialPrice)
    await page.getByRole('button', { name: 'Markets' }).tap()
    await page.locator('.quotes').getByText('BTC/USDT').first().waitFor()
    await page.getByRole('button', { name: 'Home' }).tap()
    await page.getByRole('button', { name: 'Log in', exact: true }).first().tap()
    const login = page.frameLocator('iframe >> visible=true')
    await login.getByPlaceholder('Enter your password').waitFor()
    return (performance.now() - startedAt) / 1000
  } finally {
    network.stop()
  }
}
