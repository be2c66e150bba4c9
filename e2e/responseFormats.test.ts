/*
 * Checks that the app copes with responses in an unusual form: numbers as texts, null for missing
 * values, and payment types or statuses that it doesn't know. `faults.answers` switches the
 * exchange to such responses, and the tests then walk through screens and compare what is
 * displayed. Both tests share one exchange, so the switches act on it as a whole and not on a
 * single page.
 */
import { expect, test } from 'vitest'
import { startApp } from './app'
import { logIn, waitForScreen, tabButton, tapShortcut } from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })
const { faults } = app.exchange

test('works with an exchange that sends numbers as texts and null for missing values', async () => {
  // Set before the log-in, so that the responses to it have this form as well.
  faults.answers({ hasStrings: true })
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  // `₮1,234.50` passes. `₮NaN` doesn't, nor does a sum such as `₮1.52.50` that results from
  // joining texts.
  await expect.poll(() => page.locator('.total').innerText()).toMatch(/^₮[\d,]+\.\d\d$/)

  await tapShortcut(page, 'withdraw')
  await page.getByRole('button', { name: 'USDT Tether' }).tap()
  await page.getByRole('button', { name: /On-chain withdrawal/ }).tap()
  const form = page.locator('form', { has: page.getByLabel('Address', { exact: true }) })
  // Fills in the amount from the balance instead of typing it, so the field shows how a number
  // sent as text is converted. `1,250` and `1,250.5` pass, an empty field doesn't.
  await form.getByRole('button', { name: 'All' }).tap()
  await expect.poll(() => form.getByLabel('Amount', { exact: true }).inputValue()).toMatch(/^[\d,]+(\.\d+)?$/)

  await tapShortcut(page, 'finance')
  const products = await waitForScreen(page, 'financial/index')
  await products.getByRole('button', { name: /^USDT/ }).first().tap()
  const offer = await waitForScreen(page, 'financial/apply')
  await offer.getByLabel('Enter an amount').fill('100')
  await offer.getByRole('button', { name: 'Confirm' }).tap()
  await offer.getByRole('button', { name: 'View holdings' }).tap()
  await page.getByText('100 USDT', { exact: true }).tap()
  const holding = await waitForScreen(page, 'financial/detail')
  await holding.getByRole('button', { name: 'Redeem' }).waitFor()
  // Leaves the screens on top, so that the tab bar can be tapped again.
  for (let pages = 0; pages < 2; pages++) await page.goBack()

  await tabButton(page, 'Futures').tap()
  const position = page.locator('.position-card', { hasText: 'ETHUSDT' })
  // The space after the digits demands a whole number of contracts: `12` passes, `12.5` doesn't.
  await expect.poll(() => position.innerText()).toMatch(/Size \(Cont\)\s+\d+\s/)
})

test('shows an order with an unknown payment type, and offers support for one with an unknown status', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  await tapShortcut(page, 'p2p')
  const market = await waitForScreen(page, 'c2c')
  await market.locator('.ad-row', { hasText: 'Lantern Trade' }).tap()
  const form = await waitForScreen(page, 'c2c/plance')
  await form.getByLabel('You pay').fill('2345')
  // Switched on only now, so the offer was still chosen from a market without unknown payment
  // types.
  faults.answers({ hasStrings: true, hasNewPayType: true })
  await form.getByRole('button', { name: 'Buy USDT' }).tap()
  const order = await waitForScreen(page, 'c2c/business')
  await order.getByText('Pay the seller: as shown below').waitFor()
  await order.getByText('¥ 2,345.00').first().waitFor()

  // Takes effect with the responses that follow, so the order is opened again from the list
  // instead of being read from the open screen.
  faults.answers({ hasStrings: true, hasNewStatus: true })
  await order.getByRole('button', { name: 'Back' }).tap()
  await form.getByRole('button', { name: 'Back' }).tap()
  await market.getByRole('button', { name: 'Orders' }).tap()
  await market.getByText('Being looked into').first().tap()
  const unknown = await waitForScreen(page, 'c2c/business')
  await unknown.getByRole('heading', { name: 'Being looked into' }).waitFor()
  await unknown.getByRole('button', { name: 'Contact support' }).waitFor()
})
