/*
 * Opens futures positions through the order form and checks the balance, the requests sent and the
 * bills. openForm waits for a loaded balance and returns a reader for amounts in the form, which
 * the tests use before and after an order. Where requests are counted, the watch is set up before
 * the order, and the count is read only after the balance has changed.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { watchRequests } from './requests'
import { runAndWaitFor, openFutures, openRoute } from './webScreens'

const app = await startApp()

async function openForm(page: Page) {
  await openFutures(page)
  const form = page.locator('.contract-form')
  const readAmount = async (name: string) => {
    const text = await form.locator('.line', { hasText: name }).first().locator('b').innerText()
    return parseFloat(text.replaceAll(',', ''))
  }
  // The balance may still be missing or zero just after opening. A test that read it too early
  // would compare against the wrong starting value.
  await expect.poll(() => readAmount('Available')).toBeGreaterThan(0)
  return { form, readAmount }
}

/**
 * The first button is named after the current type, so this works only while "Limit" is selected.
 * The choices are searched for in the whole page, and the exact name keeps "Markets" from
 * matching.
 */
async function chooseMarketOrder(page: Page) {
  await page.locator('.contract-form').getByRole('button', { name: 'Limit' }).first().tap()
  await page.getByRole('button', { name: 'Market', exact: true }).tap()
}

test('opens a position with half the balance once when tapped twice', async () => {
  const page = await app.open()
  const { form, readAmount } = await openForm(page)
  const orders = await watchRequests(page, '/swap/order/open')
  await chooseMarketOrder(page)
  const before = await readAmount('Available')
  // Two presses bring the slider to about half. With 1,000 available before, 400 to 600 must be
  // left afterwards; a second order of that size would use up nearly everything.
  await form.getByRole('slider').press('PageUp')
  await form.getByRole('slider').press('PageUp')

  await form.getByRole('button', { name: 'Buy / Long' }).dblclick()
  const confirmation = page.getByRole('dialog', { name: 'Check your order' })
  // The amount in the form changes with the price, but not in the confirmation.
  const confirmed = await confirmation.getByText(/^[\d,]+ Cont$/).innerText()
  await confirmation.getByRole('button', { name: 'Confirm' }).dblclick()
  await page.getByRole('button', { name: "Don't use" }).dblclick()

  await expect.poll(() => readAmount('Available')).toBeLessThan(0.6 * before)
  expect(await readAmount('Available')).toBeGreaterThan(0.4 * before)
  expect(await form.getByLabel('Amount').inputValue()).toBe('')
  expect(orders.sent).toBe(1)
  // Compares the amount sent with the one confirmed. "1,234 Cont" becomes 1234, \W+ skips the
  // quotes and colon after the field's name, and \b rejects a longer number such as 12345.
  expect(orders.text).toMatch(new RegExp(`volume\\W+${parseInt(confirmed.replaceAll(',', ''), 10)}\\b`))
})

test('reports a lost response, shows the actual balance, and does not repeat the order', async () => {
  const page = await app.open()
  const { form, readAmount } = await openForm(page)
  const orders = await watchRequests(page, '/swap/order/open')
  // The order is carried out, but the app gets no answer. The balance must therefore fall although
  // an error is shown, and a count of 1 proves that the order was not sent again.
  orders.isLost = true
  await chooseMarketOrder(page)
  const before = await readAmount('Available')
  await form.getByLabel('Amount').fill('20')
  await form.getByRole('button', { name: 'Sell / Short' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).tap()
  await runAndWaitFor(
    () => page.getByRole('button', { name: "Don't use" }).tap(),
    page.getByText("The exchange didn't answer"),
  )
  await expect.poll(() => readAmount('Available')).toBeLessThan(before)
  expect(orders.sent).toBe(1)
})

test('opens and closes a position with trial funds, and shows both bills in full', async () => {
  const page = await app.open()
  const { form, readAmount } = await openForm(page)
  const before = await readAmount('Available')
  await form.getByRole('tab', { name: 'Trial' }).tap()
  await chooseMarketOrder(page)
  await form.getByRole('button', { name: 'Buy / Long' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).tap()
  await page.locator('.position-card', { hasText: 'Trial' }).getByRole('button', { name: 'Close now' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).tap()
  await page.getByText('No open positions').waitFor()
  await form.getByRole('tab', { name: 'Open' }).tap()
  // Trial funds must not touch the user's own money, so the balance has to be exactly the same. It
  // is read after switching back to "Open", the tab where it was read at the start.
  await expect.poll(() => readAmount('Available')).toBe(before)

  const bills = await openRoute(page, 'overviewBill&tradeType=contract')
  const details = bills.locator('.bill-row', { hasText: 'Trial funds' }).locator('.details p')
  // Waits for the lines of both bills together. evaluateAll does not wait, and on an empty list
  // the check below would pass without having looked at anything.
  await expect.poll(() => details.count()).toBe(6)
  // Text is cut off when it is wider than its box: 310 in a box of 300, for example.
  const isCut = (lines: Element[]) => lines.some((line) => line.scrollWidth > line.clientWidth)
  expect(await details.evaluateAll(isCut)).toBe(false)
})
