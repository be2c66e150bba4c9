import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { submitLogin, logIn, waitForScreen, tapShortcut } from './webScreens'

const app = await startApp()

const openMarkets = (page: Page) => page.getByRole('button', { name: 'Markets' }).tap()

/** Returns the texts of the first rows, from top to bottom. */
async function readRows(page: Page, count: number): Promise<string[]> {
  const rows = await page
    .getByRole('listitem')
    .filter({ hasText: '%' })
    .evaluateAll((shown: HTMLElement[]) =>
      shown.map((row) => ({ top: row.getBoundingClientRect().top, text: row.innerText })),
    )
  return rows
    .toSorted((a, b) => a.top - b.top)
    .slice(0, count)
    .map(({ text }) => text)
}

const pairsOf = (texts: string[]) => texts.map((text) => text.replace(/\s+\//, '/').split(/\s/, 1)[0])
const isRising = (values: number[]) => values.every((value, at) => at === 0 || value >= (values[at - 1] ?? 0))
const changesOf = (texts: string[]) => texts.map((text) => parseFloat(text.match(/[-+\d.]+(?=%)/)?.[0] ?? ''))

/** Waits for a change in any of the first rows: the price of a single coin may stay the same for a while. */
async function waitForPriceChange(page: Page) {
  const before = await readRows(page, 8)
  await expect.poll(() => readRows(page, 8)).not.toEqual(before)
}

test('updates prices, sorts them, and resumes after the network was away', async () => {
  const page = await app.open()
  await openMarkets(page)
  await expect.poll(async () => pairsOf(await readRows(page, 2))).toEqual(['BTC/USDT', 'ETH/USDT'])
  await waitForPriceChange(page)

  await page.getByRole('button', { name: '24h chg' }).tap()
  const lowest = async () => changesOf(await readRows(page, 8))
  await expect.poll(async () => (await lowest())[0]).toBeLessThan(0)
  await expect.poll(async () => isRising(await lowest())).toBe(true)

  await page.context().setOffline(true)
  await page.getByRole('region', { name: 'Markets' }).getByText('Check your network connection').waitFor()
  await page.context().setOffline(false)
  await waitForPriceChange(page)
})

const readLine = (page: Page) => page.evaluate(() => localStorage.getItem('device:quon_api'))
async function breakLine(page: Page, fault: { mute?: true; cut?: true } = { mute: true }): Promise<void> {
  const line = await readLine(page)
  const lines = app.exchange.settings('localhost').lines
  app.exchange.faults.line(lines.indexOf(line ?? '') + 1, fault)
}

test('switches to another line within 15 seconds when prices fall silent', async () => {
  const page = await app.open()
  await openMarkets(page)
  await expect.poll(async () => (await readRows(page, 1)).length).toBe(1)
  const line = await readLine(page)
  await breakLine(page)
  const silentSince = Date.now()
  await expect.poll(() => readLine(page)).not.toBe(line)
  await waitForPriceChange(page)
  expect(Date.now() - silentSince).toBeLessThan(15_000)
})

test('loads a web screen over another line before its requests on the silent one time out', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  await breakLine(page)
  const silentSince = Date.now()
  await tapShortcut(page, 'p2p')
  const market = await waitForScreen(page, 'c2c')
  await market.locator('.ad-row').first().waitFor()
  expect(Date.now() - silentSince).toBeLessThan(25_000)
})

test('leaves a line whose gateway reports a missing back end within 8 seconds', async () => {
  const { faults } = app.exchange
  for (const line of [1, 2, 3, 4]) faults.line(line, { delay: 80 })
  faults.line(5, { cut: true })
  const page = await app.open()
  await logIn(page, 'anna@example.com')

  await breakLine(page, { cut: true })
  await tapShortcut(page, 'p2p')
  const market = await waitForScreen(page, 'c2c')
  const openedAt = Date.now()
  await market.locator('.ad-row').first().waitFor()
  expect(Date.now() - openedAt).toBeLessThan(8000)
})

test('keeps the order of favourites after a restart', async () => {
  const page = await app.open()
  await openMarkets(page)
  await page.getByRole('tab', { name: 'Favorites' }).tap()
  await submitLogin(page, 'anna@example.com')

  await page.getByRole('button', { name: 'Add to favorites' }).tap()
  await expect.poll(async () => pairsOf(await readRows(page, 2))).toEqual(['BTC/USDT', 'ETH/USDT'])

  await page.route('**/modify.html', (route) => route.abort(), { times: 1 }) // loads at the second attempt
  await page.getByRole('button', { name: 'Edit favorites' }).tap()
  const editor = page.frameLocator('iframe[src*="modify"]')
  await editor.getByRole('listitem').nth(1).getByRole('button', { name: 'To top' }).tap()
  await editor.getByRole('button', { name: 'Save' }).tap()
  await expect.poll(async () => pairsOf(await readRows(page, 2))).toEqual(['ETH/USDT', 'BTC/USDT'])

  await page.reload()
  await openMarkets(page)
  await expect.poll(async () => pairsOf(await readRows(page, 2))).toEqual(['ETH/USDT', 'BTC/USDT'])
})
