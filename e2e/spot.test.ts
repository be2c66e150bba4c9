import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { watchRequests } from './requests'
import { logIn, rowsAtRest, tabOf, toldAfter } from './webScreens'

const app = await startApp()

/** The spot tab of a member, without the notice above it. */
async function openSpot(page: Page) {
  await logIn(page, 'anna@example.com')
  await tabOf(page, 'Spot').tap()
  await page.locator('aside').getByRole('button', { name: 'Close' }).tap()
  const form = page.locator('.spot-form')
  const available = async () => {
    const text = await form.locator('.line', { hasText: 'Available' }).locator('b').innerText()
    return parseFloat(text.replaceAll(',', ''))
  }
  await expect.poll(available).toBeGreaterThan(0)
  // Orders come in their own time. There may be none, which is said then.
  const panel = page.locator('.spot-panel')
  const orders = panel.locator('.order-row')
  await orders.or(panel.locator('.empty')).first().waitFor()
  return { form, available, orders }
}

async function confirm(page: Page) {
  await page
    .getByRole('dialog', { name: 'Check your order' })
    .getByRole('button', { name: 'Confirm' })
    .dblclick()
  await page.getByRole('button', { name: "Don't use" }).dblclick()
}

test('an order for 100 USDT is placed once and cancelled once, however often somebody taps', async () => {
  const page = await app.open()
  const { form, available, orders } = await openSpot(page)
  const added = await watchRequests(page, '/exchange/order/add')
  const cancelled = await watchRequests(page, '/exchange/order/cancel')
  const before = await available()
  const count = await orders.count()

  await form.getByLabel('Price').fill('1000')
  await form.getByLabel('Total').fill('100')
  expect(await form.getByLabel('Amount').inputValue()).toBe('0.1')
  await form.getByRole('button', { name: 'Buy' }).dblclick()
  await confirm(page)
  await expect.poll(available).toBeCloseTo(before - 100, 2)
  await expect.poll(() => orders.count()).toBe(count + 1)
  expect(await form.getByLabel('Amount').inputValue()).toBe('')

  const order = orders.filter({ hasText: '1,000' }).first()
  await rowsAtRest(page)
  await order.getByRole('button', { name: 'Cancel' }).dblclick()
  await expect.poll(available).toBeCloseTo(before, 2)
  await expect.poll(() => orders.count()).toBe(count)
  expect([added.sent, cancelled.sent]).toEqual([1, 1])
})

test('after a lost answer the app says so, shows what is, and sends nothing again', async () => {
  const page = await app.open()
  const { form, available } = await openSpot(page)
  const requests = await watchRequests(page, '/exchange/order/add')
  requests.isLost = true
  await form.getByRole('button', { name: 'Limit' }).first().tap()
  await page.getByRole('button', { name: 'Market', exact: true }).tap()
  await form.getByRole('tab', { name: 'Sell' }).tap()
  await expect.poll(available).toBeGreaterThan(0)
  const before = await available()
  await form.getByRole('slider').press('PageUp')
  await form.getByRole('button', { name: 'Sell' }).tap()
  await toldAfter(() => confirm(page), page.getByText("The exchange didn't answer"))
  await expect.poll(available).toBeCloseTo(0.75 * before, 4)
  expect(requests.sent).toBe(1)
})

test('an order is placed once, and cancelled once, although its connection breaks after the exchange has acted', async () => {
  const cutter = await app.cutter()
  const page = await app.open({ port: cutter.port })
  const { form, available, orders } = await openSpot(page)
  const before = await available()
  const count = await orders.count()
  const order = cutter.cutAfter('/exchange/order/add')
  await form.getByLabel('Price').fill('1000')
  await form.getByLabel('Total').fill('100')
  await form.getByRole('button', { name: 'Buy' }).tap()
  await toldAfter(() => confirm(page), page.getByText('Order placed'))

  await expect.poll(available).toBeCloseTo(before - 100, 2)
  await expect.poll(() => orders.count()).toBe(count + 1)
  // The browser itself has tried it once more.
  expect(order.sent).toBe(2)

  await rowsAtRest(page)
  const cancel = cutter.cutAfter('/exchange/order/cancel')
  const button = orders.filter({ hasText: '1,000' }).first().getByRole('button', { name: 'Cancel' })
  await toldAfter(() => button.tap(), page.getByText('Order cancelled'))
  await expect.poll(available).toBeCloseTo(before, 2)
  await expect.poll(() => orders.count()).toBe(count)
  expect(cancel.sent).toBeGreaterThan(0)
})

test('another pair, chosen while its terms are late, takes no order before they are there', async () => {
  const page = await app.open()
  const { form } = await openSpot(page)
  await form.getByLabel('Amount').fill('0.5')
  const arrive = (await watchRequests(page, '/market/symbol-info')).hold()
  await page.locator('.trading-header .pair').tap()
  await page.getByRole('dialog').locator('.pair-name', { hasText: 'ETH/USDT' }).tap()

  await page.locator('.trading-header .pair', { hasText: 'ETH/USDT' }).waitFor()
  const buy = form.getByRole('button', { name: 'Buy' })
  expect([await buy.isDisabled(), await form.getByLabel('Amount').inputValue()]).toEqual([true, ''])
  await arrive()
  await expect.poll(() => buy.isEnabled()).toBe(true)
})
