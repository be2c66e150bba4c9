import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { openFutures } from './futures'
import { watchRequests } from './requests'
import { toldAfter } from './webScreens'

const app = await startApp()

/** The form, and the figures that stand in it. */
async function openTab(page: Page) {
  await openFutures(page)
  const form = page.locator('.contract-form')
  const figure = async (name: string) => {
    const text = await form.locator('.line', { hasText: name }).first().locator('b').innerText()
    return parseFloat(text.replaceAll(',', ''))
  }
  await expect.poll(() => figure('Available')).toBeGreaterThan(0)
  return { form, figure }
}

async function chooseMarketOrder(page: Page) {
  await page.locator('.contract-form').getByRole('button', { name: 'Limit' }).first().tap()
  await page.getByRole('button', { name: 'Market', exact: true }).tap()
}

test('a position of half the balance is opened once, however often somebody taps', async () => {
  const page = await app.open()
  const { form, figure } = await openTab(page)
  const orders = await watchRequests(page, '/swap/order/open')
  await chooseMarketOrder(page)
  const before = await figure('Available')
  await form.getByRole('slider').press('PageUp')
  await form.getByRole('slider').press('PageUp')

  await form.getByRole('button', { name: 'Buy / Long' }).dblclick()
  const confirmation = page.getByRole('dialog', { name: 'Check your order' })
  // The form follows the price, and what is confirmed stays.
  const confirmed = await confirmation.getByText(/^[\d,]+ Cont$/).innerText()
  await confirmation.getByRole('button', { name: 'Confirm' }).dblclick()
  await page.getByRole('button', { name: "Don't use" }).dblclick()

  await expect.poll(() => figure('Available')).toBeLessThan(0.6 * before)
  expect(await figure('Available')).toBeGreaterThan(0.4 * before)
  expect(await form.getByLabel('Amount').inputValue()).toBe('')
  expect(orders.sent).toBe(1)
  expect(orders.text).toMatch(new RegExp(`volume\\W+${parseInt(confirmed.replaceAll(',', ''), 10)}\\b`))
})

test('after a lost answer the app says so, shows what is, and sends nothing again', async () => {
  const page = await app.open()
  const { form, figure } = await openTab(page)
  const orders = await watchRequests(page, '/swap/order/open')
  orders.isLost = true
  await chooseMarketOrder(page)
  const before = await figure('Available')
  await form.getByLabel('Amount').fill('20')
  await form.getByRole('button', { name: 'Sell / Short' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).tap()
  await toldAfter(
    () => page.getByRole('button', { name: "Don't use" }).tap(),
    page.getByText("The exchange didn't answer"),
  )
  await expect.poll(() => figure('Available')).toBeLessThan(before)
  expect(orders.sent).toBe(1)
})
