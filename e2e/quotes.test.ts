import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { giveNames, logIn, screenAt, tapShortcut } from './webScreens'

const app = await startApp()

const openMarkets = (page: Page) => page.getByRole('button', { name: 'Markets' }).tap()

/** The rows in view from top to bottom, as they are read. */
async function rows(page: Page, count: number): Promise<string[]> {
  const all = await page
    .getByRole('listitem')
    .filter({ hasText: '%' })
    .evaluateAll((shown: HTMLElement[]) =>
      shown.map((row) => ({ top: row.getBoundingClientRect().top, text: row.innerText })),
    )
  return all
    .toSorted((a, b) => a.top - b.top)
    .slice(0, count)
    .map(({ text }) => text)
}

const pairsOf = (texts: string[]) => texts.map((text) => text.replace(/\s+\//, '/').split(/\s/, 1)[0])
const isRising = (figures: number[]) =>
  figures.every((figure, at) => at === 0 || figure >= (figures[at - 1] ?? 0))
const changesOf = (texts: string[]) => texts.map((text) => parseFloat(text.match(/[-+\d.]+(?=%)/)?.[0] ?? ''))

/** Coins that few people trade may keep their price for a while: one of the first rows has another. */
async function pricesMove(page: Page, timeout = 10_000) {
  const before = await rows(page, 8)
  await expect.poll(() => rows(page, 8), { timeout }).not.toEqual(before)
}

test('prices move, sort by a tap, and move again after the network was away', async () => {
  const page = await app.open()
  await openMarkets(page)
  await expect.poll(async () => pairsOf(await rows(page, 2))).toEqual(['BTC/USDT', 'ETH/USDT'])
  await pricesMove(page)

  await page.getByRole('button', { name: '24h chg' }).tap()
  const lowest = async () => changesOf(await rows(page, 8))
  await expect.poll(async () => (await lowest())[0]).toBeLessThan(0)
  await expect.poll(async () => isRising(await lowest())).toBe(true)

  await page.context().setOffline(true)
  await page.getByRole('region', { name: 'Markets' }).getByText('Check your network connection').waitFor()
  await page.context().setOffline(false)
  await pricesMove(page)
})

const lineOf = (page: Page) => page.evaluate(() => localStorage.getItem('device:quon_api'))
async function breakLineOf(page: Page, trouble: { mute?: true; cut?: true } = { mute: true }): Promise<void> {
  const line = await lineOf(page)
  const lines = app.exchange.settings('localhost').lines
  app.exchange.faults.line(lines.indexOf(line ?? '') + 1, trouble)
}

test('prices go on over another line when theirs falls silent', async () => {
  const page = await app.open()
  await openMarkets(page)
  await expect.poll(async () => (await rows(page, 1)).length).toBe(1)
  const line = await lineOf(page)
  await breakLineOf(page)
  const silentSince = Date.now()
  await expect.poll(() => lineOf(page), { timeout: 15_000 }).not.toBe(line)
  await pricesMove(page, 15_000)
  expect(Date.now() - silentSince).toBeLessThan(15_000)
})

test('all that a web screen asks a silent line doesn’t keep the app from finding another one', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  await breakLineOf(page)
  await tapShortcut(page, 'p2p')
  const market = await screenAt(page, 'c2c')
  await market.locator('.offer').first().waitFor({ timeout: 25_000 })
})

test('a gateway that is quick to say that nothing is behind it takes the app from nobody', async () => {
  const { faults } = app.exchange
  for (const line of [1, 2, 3, 4]) faults.line(line, { delay: 80 })
  faults.line(5, { cut: true })
  const page = await app.open()
  await logIn(page, 'anna@example.com')

  await breakLineOf(page, { cut: true })
  await tapShortcut(page, 'p2p')
  const market = await screenAt(page, 'c2c')
  await market.locator('.offer').first().waitFor({ timeout: 8000 })
})

test('a member keeps favourites, in an order that outlives a restart', async () => {
  const page = await app.open()
  await openMarkets(page)
  await page.getByRole('tab', { name: 'Favorites' }).tap()
  await giveNames(page, 'anna@example.com')

  await page.getByRole('button', { name: 'Add to favorites' }).tap()
  await expect.poll(async () => pairsOf(await rows(page, 2))).toEqual(['BTC/USDT', 'ETH/USDT'])

  await page.route('**/modify.html', (route) => route.abort(), { times: 1 }) // a bad line
  await page.getByRole('button', { name: 'Edit favorites' }).tap()
  const editor = page.frameLocator('iframe[src*="modify"]')
  await editor.getByRole('listitem').nth(1).getByRole('button', { name: 'To top' }).tap()
  await editor.getByRole('button', { name: 'Save' }).tap()
  await expect.poll(async () => pairsOf(await rows(page, 2))).toEqual(['ETH/USDT', 'BTC/USDT'])

  await page.reload()
  await openMarkets(page)
  await expect.poll(async () => pairsOf(await rows(page, 2))).toEqual(['ETH/USDT', 'BTC/USDT'])
})
