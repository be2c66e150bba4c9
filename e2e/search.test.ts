import { expect, test } from 'vitest'
import { startApp } from './app'

const app = await startApp()

test('a person looks through the rankings, finds a coin by its name, and has it at hand the next time', async () => {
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
  const found = page.locator('.search-results')
  await found.getByText('Perpetual futures').waitFor()
  await found.getByRole('button', { name: /^DOGE/ }).first().tap()
  const pair = page.locator('.pair-screen')
  await pair.getByRole('button', { name: 'DOGE/USDT' }).waitFor()

  await pair.getByRole('button', { name: 'Back' }).tap()
  await pair.waitFor({ state: 'detached' })
  await field.fill('')
  const earlier = page.locator('.search-start li')
  await expect.poll(() => earlier.allInnerTexts()).toEqual(['DOGE/USDT'])
  await earlier.tap()
  await pair.getByRole('button', { name: 'DOGE/USDT' }).waitFor()
})
