/*
 * Types and pastes into number fields, then compares what the fields keep, and what an order
 * sends, with what was entered. Both helpers return the value of the field after the input, so an
 * expectation reads as input against result. The calls on one field build on each other: undoing,
 * and a paste that is refused, are judged by the value that the call before has left.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { watchRequests } from './requests'
import { logIn, openRoute, openFutures } from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })

/** Replaces the value key by key. "<" moves the caret to the start, "#" deletes the next digit. */
async function typeKeys(page: Page, field: Locator, keys: string): Promise<string> {
  await field.tap()
  // With the old value selected, the first key replaces it. Otherwise the digits would join those
  // of an earlier call.
  await field.selectText()
  for (const key of keys) await page.keyboard.press({ '<': 'Home', '#': 'Delete' }[key] ?? key)
  return field.inputValue()
}

/**
 * Goes through the real clipboard, so the context of the page needs the clipboard permissions
 * first.
 */
async function paste(field: Locator, text: string): Promise<string> {
  await field.page().evaluate((text) => navigator.clipboard.writeText(text), text)
  await field.tap()
  await field.press('Control+V')
  return field.inputValue()
}

test('confirms and sends exactly the values in the fields of an order', async () => {
  const page = await app.open()
  await openFutures(page)
  const form = page.locator('.contract-form')
  const orders = await watchRequests(page, '/swap/order/open')
  const [price, amount] = [form.getByLabel('Price'), form.getByLabel('Amount')]
  // The comma is dropped and the third decimal refused, which leaves 40000.55. Then the caret goes
  // to the start, the 4 is deleted and a 5 takes its place.
  expect(await typeKeys(page, price, '40,000.555<#5')).toBe('50000.55')
  expect(await typeKeys(page, amount, '1.5')).toBe('1')
  // Deletes the 1 of 105 and puts a 2 in front of the rest. The amounts before and after it show
  // that this field takes whole numbers only.
  expect(await typeKeys(page, amount, '105<#2')).toBe('205')
  expect(await typeKeys(page, amount, '2.75')).toBe('2')

  await form.getByRole('button', { name: 'Buy / Long' }).tap()
  const confirmation = page.getByRole('dialog', { name: 'Check your order' })
  await confirmation.getByText('50,000.55 USDT').waitFor()
  await confirmation.getByText('2 Cont').waitFor()
  await confirmation.getByRole('button', { name: 'Confirm' }).tap()
  await page.getByRole('button', { name: "Don't use" }).tap()
  // The "&" after each value marks its end, so 50000.555 or a volume of 20 wouldn't match.
  await expect.poll(() => orders.text).toMatch(/entrustPrice=50000\.55&.*volume=2&/)
})

test('accepts a decimal comma where it is usual, and undoes typed digits', async () => {
  const page = await app.open({ language: 'en-DE' })
  await logIn(page, 'anna@example.com')
  const desk = await openRoute(page, 'fastTrade')
  const pay = desk.getByLabel('You pay')
  expect(await typeKeys(page, pay, '720,555')).toBe('720.55')
  await pay.press('Control+Z')
  // The fixed text comes first on purpose. However many digits one undo takes back, the rest has
  // to be a piece of "720.5", which "720.55" is not.
  expect('720.5').toContain(await pay.inputValue())
  await typeKeys(page, pay, '25')
  await pay.blur()
  await typeKeys(page, pay, '007')
  await pay.blur()
  // The zeros of 007 must not come back, and neither must the 25 that was there before it.
  await pay.press('Control+Z')
  expect(await pay.inputValue()).toBe('7')
})

test('extracts the only number of a pasted text', async () => {
  const page = await app.open()
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await logIn(page, 'anna@example.com')
  const partners = await openRoute(page, 'otc')
  const pay = partners.getByLabel('You pay')
  expect(await paste(pay, 'Pay ¥1,500.99 today')).toBe('1500')
  // Two numbers leave it open which one is meant, so the field keeps its 1500.
  expect(await paste(pay, '300 or 400')).toBe('1500')

  const transfer = await openRoute(page, 'withdraw/internal&coinCode=USDT')
  const phone = transfer.getByPlaceholder(/phone/i)
  // As copied from contacts, with invisible characters, and as copied from a table.
  expect(await paste(phone, '\u202d+86 138 0000 0003\u202c')).toBe('13800000003')
  // The country code goes without a plus sign too: 8613800000001 becomes 13800000001.
  expect(await paste(phone, 'Tel. 8613800000001')).toBe('13800000001')
  await transfer.getByRole('tab', { name: 'UID' }).tap()
  expect(await paste(transfer.getByPlaceholder(/UID/), 'Tarvello UID: 10001002')).toBe('10001002')
})
