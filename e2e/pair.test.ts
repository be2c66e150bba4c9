/*
 * Follows one pair screen from the market list to the futures button, through a switch from
 * BTC/USDT to ETH/USDT and a login that interrupts the favourite button. The steps share one page
 * and build on each other, so their order matters.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { completeLogin } from './webScreens'

const app = await startApp()

async function waitForCandles(page: Page, pair: string) {
  // The pair is part of the selector, so a chart still drawn for the former pair doesn't match.
  await page.frameLocator('.pair-screen iframe').locator(`#chart[style*="${pair}"]`).waitFor()
  await page.locator('.pair-screen .chart .kit-spinner').waitFor({ state: 'detached' })
}

test('opens a pair, switches to another, adds it to the favourites and opens it for trading', async () => {
  const page = await app.open()
  await page.getByRole('button', { name: 'Markets' }).tap()
  await page.getByText('BTC/USDT').filter({ visible: true }).first().tap()
  const pair = page.locator('.pair-screen')
  await waitForCandles(page, 'BTC/USDT')
  await pair.locator('.order-book').evaluate((book) => book.scrollIntoView())
  // Reads the page anew at each call, so the poll below can see the price move away from the first
  // value.
  const bids = () => pair.locator('.order-book .price.bid').first().innerText()
  const first = await bids()
  expect(first).toMatch(/^[\d,]+\.\d\d\n/)
  await expect.poll(bids).not.toBe(first)

  await pair.getByRole('button', { name: 'BTC/USDT' }).tap()
  await page.getByPlaceholder('Search coins').fill('eth')
  await page.getByRole('button', { name: /^ETH \/USDT/ }).tap()
  await waitForCandles(page, 'ETH/USDT')
  await pair.getByRole('tab', { name: 'Trades', exact: true }).tap()
  await pair.getByText('Amount(ETH)').waitFor()

  const star = pair.getByRole('button', { name: 'Favorite' })
  await star.tap()
  await completeLogin(page, 'anna@example.com')
  // The star was tapped before the login, so its state is polled until the postponed change
  // arrives.
  await expect.poll(() => star.getAttribute('aria-pressed')).toBe('true')

  await pair.getByRole('button', { name: 'Trade futures' }).tap()
  await pair.waitFor({ state: 'detached' })
  expect(await page.evaluate(() => localStorage.getItem('device:contract_symbol'))).toBe('ETH/USDT')
})
