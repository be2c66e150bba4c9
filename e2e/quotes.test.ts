/*
 * Checks the market list against live prices, sorting, a lost network and a changed order of
 * favourites. Rows are read as plain text by readRows, and small helpers turn the texts into pair
 * names or percentages. These reads don't wait for anything, so the tests repeat them in polls
 * until the list has settled.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { submitLogin, waitForPriceChange } from './webScreens'

const app = await startApp()

const openMarkets = (page: Page) => page.getByRole('button', { name: 'Markets' }).tap()

/**
 * Sorts the rows by their place on the screen, because their order in the document may differ from
 * what the user sees. Gives fewer than count, or none, while the list is still loading.
 */
async function readRows(page: Page, count: number): Promise<string[]> {
  const rows = await page
    .getByRole('listitem')
    .filter({ hasText: '%' })
    .evaluateAll((elements: HTMLElement[]) =>
      elements.map((row) => ({ top: row.getBoundingClientRect().top, text: row.innerText })),
    )
  return rows
    .toSorted((a, b) => a.top - b.top)
    .slice(0, count)
    .map(({ text }) => text)
}

/**
 * Joins a name and its quote before cutting at the first space: 'ETH /USDT 3,000' becomes
 * 'ETH/USDT'.
 */
const pairsOf = (texts: string[]) => texts.map((text) => text.replace(/\s+\//, '/').split(/\s/, 1)[0])
/**
 * Equal neighbours pass, and so does an empty list.
 */
const isAscending = (values: number[]) =>
  values.every((value, at) => at === 0 || value >= (values[at - 1] ?? 0))
/**
 * Takes the number right before the percent sign, so '-1.25%' gives -1.25. A row without one gives
 * NaN, which fails the comparison in isAscending.
 */
const changesOf = (texts: string[]) => texts.map((text) => parseFloat(text.match(/[-+\d.]+(?=%)/)?.[0] ?? ''))

test('updates prices, sorts them, and resumes after the network was away', async () => {
  const page = await app.open()
  await openMarkets(page)
  await expect.poll(async () => pairsOf(await readRows(page, 2))).toEqual(['BTC/USDT', 'ETH/USDT'])
  await waitForPriceChange(page)

  await page.getByRole('button', { name: '24h chg' }).tap()
  const readChanges = async () => changesOf(await readRows(page, 8))
  // The lowest change must come first. This also waits for rows, since an empty list would count
  // as ascending.
  await expect.poll(async () => (await readChanges())[0]).toBeLessThan(0)
  await expect.poll(async () => isAscending(await readChanges())).toBe(true)

  await page.context().setOffline(true)
  await page.getByRole('region', { name: 'Markets' }).getByText('Check your network connection').waitFor()
  await page.context().setOffline(false)
  await waitForPriceChange(page)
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

  // A reload drops what the page holds in memory, so the order must come from what was saved.
  await page.reload()
  await openMarkets(page)
  await expect.poll(async () => pairsOf(await readRows(page, 2))).toEqual(['ETH/USDT', 'BTC/USDT'])
})
