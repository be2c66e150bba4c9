/*
 * Follows a coin from the rankings and the search to its pair screen, and back to the search
 * history. The history is empty at first, so exactly one entry is expected after one visit.
 */
import { expect, test } from 'vitest'
import { startApp } from './app'

const app = await startApp()

test('shows the rankings, finds a coin by its name, and keeps it in the search history', async () => {
  const page = await app.open()
  await page.getByRole('button', { name: 'Markets' }).tap()
  await page.getByRole('tab', { name: 'Rankings' }).tap()
  await page.getByRole('tab', { name: 'Mkt cap' }).tap()
  await page
    .getByRole('region', { name: 'Mkt cap' })
    .getByRole('link', { name: /^1 ?BTC/ })
    .waitFor()

  await page.getByRole('button', { name: 'Search' }).tap()
  const field = page.getByRole('searchbox')
  await field.fill('doge')
  const results = page.locator('.search-results')
  await results.getByText('Perpetual futures').waitFor()
  await results.getByRole('button', { name: /^DOGE/ }).first().tap()
  const pair = page.locator('.pair-screen')
  await pair.getByRole('button', { name: 'DOGE/USDT' }).waitFor()

  await pair.getByRole('button', { name: 'Back' }).tap()
  // The pair screen has to be gone before the search field beneath it is used.
  await pair.waitFor({ state: 'detached' })
  // The history belongs to the start of the search, which shows while nothing is typed.
  await field.fill('')
  const history = page.locator('.search-start li')
  await expect.poll(() => history.allInnerTexts()).toEqual(['DOGE/USDT'])
  await history.tap()
  await pair.getByRole('button', { name: 'DOGE/USDT' }).waitFor()
})
