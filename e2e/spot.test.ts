/*
 * Places and cancels spot orders, and checks that each takes effect once despite double taps, a
 * lost response or a broken connection. The effect is measured by the available balance, the rows
 * of open orders and the number of requests. openSpot returns a function and locators that read
 * the page anew, so a test notes the values first, acts, and then polls for the difference.
 * Requests are watched or cut only after openSpot, which keeps the login and the first loading
 * undisturbed. Two further tests cover the layout of the order book and a change of pair.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { watchRequests } from './requests'
import { logIn, waitForStillRows, tabButton, runAndWaitFor } from './webScreens'

const app = await startApp()

/** Logs in, opens the spot tab and closes the notice above it. */
async function openSpot(page: Page) {
  await logIn(page, 'anna@example.com')
  await tabButton(page, 'Spot').tap()
  await page.locator('aside').getByRole('button', { name: 'Close' }).tap()
  const form = page.locator('.spot-form')
  // Without removing the commas, parseFloat would read "1,234.5" as 1. It ignores any text after
  // the number.
  const available = async () => {
    const text = await form.locator('.line', { hasText: 'Available' }).locator('b').innerText()
    return parseFloat(text.replaceAll(',', ''))
  }
  // Waits for the balance to load. A placeholder without a number gives NaN, which fails the
  // comparison and is polled again.
  await expect.poll(available).toBeGreaterThan(0)
  // The orders load separately, and there may be none.
  const panel = page.locator('.spot-panel')
  const orders = panel.locator('.order-row')
  // Waits for a row or the empty state. Otherwise a count taken too early would be 0, and the
  // later comparison with count + 1 would be wrong. With several rows, first() keeps the locator
  // to a single match.
  await orders.or(panel.locator('.empty')).first().waitFor()
  return { form, available, orders }
}

/**
 * Answers two questions in turn, both with a double tap, so neither second tap may cause another
 * order.
 */
async function confirm(page: Page) {
  await page
    .getByRole('dialog', { name: 'Check your order' })
    .getByRole('button', { name: 'Confirm' })
    .dblclick()
  await page.getByRole('button', { name: "Don't use" }).dblclick()
}

test('places and cancels an order once when tapped twice', async () => {
  const page = await app.open()
  const { form, available, orders } = await openSpot(page)
  const additions = await watchRequests(page, '/exchange/order/add')
  const cancellations = await watchRequests(page, '/exchange/order/cancel')
  const before = await available()
  const count = await orders.count()

  await form.getByLabel('Price').fill('1000')
  await form.getByLabel('Total').fill('100')
  // The form derives the amount from the other two fields: 100 / 1000 = 0.1.
  expect(await form.getByLabel('Amount').inputValue()).toBe('0.1')
  await form.getByRole('button', { name: 'Buy' }).dblclick()
  await confirm(page)
  await expect.poll(available).toBeCloseTo(before - 100, 2)
  await expect.poll(() => orders.count()).toBe(count + 1)
  expect(await form.getByLabel('Amount').inputValue()).toBe('')

  const order = orders.filter({ hasText: '1,000' }).first()
  // In a list that still moves, the second tap could hit the button of another row.
  await waitForStillRows(page)
  await order.getByRole('button', { name: 'Cancel' }).dblclick()
  await expect.poll(available).toBeCloseTo(before, 2)
  await expect.poll(() => orders.count()).toBe(count)
  expect([additions.sent, cancellations.sent]).toEqual([1, 1])
})

test('reports a lost response, shows the actual balance, and does not repeat the order', async () => {
  const page = await app.open()
  const { form, available } = await openSpot(page)
  const requests = await watchRequests(page, '/exchange/order/add')
  requests.isLost = true
  await form.getByRole('button', { name: 'Limit' }).first().tap()
  await page.getByRole('button', { name: 'Market', exact: true }).tap()
  await form.getByRole('tab', { name: 'Sell' }).tap()
  // Selling shows a different balance than buying, so it has to load before it is noted.
  await expect.poll(available).toBeGreaterThan(0)
  const before = await available()
  await form.getByRole('slider').press('PageUp')
  await form.getByRole('button', { name: 'Sell' }).tap()
  await runAndWaitFor(() => confirm(page), page.getByText("The exchange didn't answer"))
  // One PageUp selects a quarter. With 0.4 available, 0.1 is sold and 0.3 remains, although the
  // app never got the answer. A repeated order would leave less.
  await expect.poll(available).toBeCloseTo(0.75 * before, 4)
  expect(requests.sent).toBe(1)
})

test('places and cancels an order once when the connection breaks after the exchange has acted', async () => {
  const proxy = await app.openProxy()
  const page = await app.open({ port: proxy.port })
  const { form, available, orders } = await openSpot(page)
  const before = await available()
  const count = await orders.count()
  const order = proxy.cutAfter('/exchange/order/add')
  await form.getByLabel('Price').fill('1000')
  await form.getByLabel('Total').fill('100')
  await form.getByRole('button', { name: 'Buy' }).tap()
  await runAndWaitFor(() => confirm(page), page.getByText('Order placed'))

  // The order reaches the exchange twice, but the balance may fall by 100 only, and not by 200.
  await expect.poll(available).toBeCloseTo(before - 100, 2)
  await expect.poll(() => orders.count()).toBe(count + 1)
  // The browser itself has repeated the request.
  expect(order.sent).toBe(2)

  await waitForStillRows(page)
  const cancel = proxy.cutAfter('/exchange/order/cancel')
  const button = orders.filter({ hasText: '1,000' }).first().getByRole('button', { name: 'Cancel' })
  await runAndWaitFor(() => button.tap(), page.getByText('Order cancelled'))
  await expect.poll(available).toBeCloseTo(before, 2)
  await expect.poll(() => orders.count()).toBe(count)
  // The number of attempts is left open here. That the order was cancelled once follows from the
  // balance and the row count above.
  expect(cancel.sent).toBeGreaterThan(0)
})

test('fits whole rows of the order book next to the form', async () => {
  const page = await app.open()
  await openSpot(page)
  const sides = page.locator('.form-order-book .sides')
  // An order book that hasn't loaded would fit trivially, so the rows must be there before the
  // heights are compared.
  await expect.poll(() => sides.locator('li').count()).toBeGreaterThan(6)
  expect(await sides.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight)).toBe(0)
})

test('disables the order form until the rules of a newly chosen pair have loaded', async () => {
  const page = await app.open()
  const { form } = await openSpot(page)
  await form.getByLabel('Amount').fill('0.5')
  // Responses must be held back before the pair is chosen, or the rules could arrive before the
  // check of the disabled form.
  const release = (await watchRequests(page, '/market/symbol-info')).hold()
  await page.locator('.trading-header .pair').tap()
  await page.getByRole('dialog').locator('.pair-name', { hasText: 'ETH/USDT' }).tap()

  await page.locator('.trading-header .pair', { hasText: 'ETH/USDT' }).waitFor()
  const buy = form.getByRole('button', { name: 'Buy' })
  // The amount of 0.5 was typed for the previous pair and must be gone along with the active
  // button.
  expect([await buy.isDisabled(), await form.getByLabel('Amount').inputValue()]).toEqual([true, ''])
  await release()
  await expect.poll(() => buy.isEnabled()).toBe(true)
})
