/*
 * Breaks the line that the app is using and measures how soon it works over another one. The line
 * in use is read from the page's local storage and looked up in the settings to find its number.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { LineFault } from '../exchange/core/faults'
import { startApp } from './app'
import { logIn, tapShortcut, waitForPriceChange, waitForScreen } from './webScreens'

const app = await startApp()
const { faults, settings } = app.exchange

const readLine = (page: Page) => page.evaluate(() => localStorage.getItem('device:quon_api') ?? '')

async function breakLine(page: Page, fault: LineFault): Promise<void> {
  faults.line(settings('localhost').lines.indexOf(await readLine(page)) + 1, fault)
}

test('switches to another line within 15 seconds when prices fall silent', async () => {
  const page = await app.open()
  await page.getByRole('button', { name: 'Markets' }).tap()
  // Prices must be moving first, or the silence below would be no change.
  await waitForPriceChange(page)
  const line = await readLine(page)
  await breakLine(page, { mute: true })
  const silentSince = Date.now()
  await expect.poll(() => readLine(page)).not.toBe(line)
  await waitForPriceChange(page)
  expect(Date.now() - silentSince).toBeLessThan(15_000)
})

test('loads a web screen over another line before its requests on the silent one time out', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  await breakLine(page, { mute: true })
  const silentSince = Date.now()
  await tapShortcut(page, 'p2p')
  const market = await waitForScreen(page, 'c2c')
  await market.locator('.ad-row').first().waitFor()
  // Requests time out after 30 s.
  expect(Date.now() - silentSince).toBeLessThan(25_000)
})

test('leaves a line whose gateway reports a missing back end within 8 seconds', async () => {
  // A second broken line responds before all others, but only with errors.
  for (const line of [1, 2, 3, 4]) faults.line(line, { delay: 80 })
  faults.line(5, { cut: true })
  const page = await app.open()
  await logIn(page, 'anna@example.com')

  await breakLine(page, { cut: true })
  await tapShortcut(page, 'p2p')
  const market = await waitForScreen(page, 'c2c')
  // The clock starts when the screen is open, so the limit covers the loading of the ads and not
  // the way there.
  const openedAt = Date.now()
  await market.locator('.ad-row').first().waitFor()
  expect(Date.now() - openedAt).toBeLessThan(8000)
})
