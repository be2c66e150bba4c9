/*
 * Changes settings in the web screen "setup" and checks that they arrive outside it. For a guest,
 * the label on the account page must show them before and after a reload. For a member, the values
 * in localStorage are compared.
 */
import { expect, test } from 'vitest'
import { startApp } from './app'
import { waitForScreensClosed, logIn, waitForScreen } from './webScreens'

const app = await startApp()

test('keeps the language and currency of a guest after a restart', async () => {
  const page = await app.open({ language: 'zh-CN' })
  await page.getByRole('button', { name: '账号' }).tap()
  await page.getByRole('button', { name: /简体中文 · CNY/ }).tap()
  const settings = await waitForScreen(page, 'setup')
  await settings.getByRole('button', { name: /^语言/ }).tap()
  await settings.getByRole('button', { name: 'English' }).tap()
  // The dialog is still open after the choice and is found by its English name, so the screen has
  // changed its language in place.
  await settings.getByRole('dialog', { name: 'Language' }).getByRole('button', { name: 'Cancel' }).tap()
  await settings.getByRole('button', { name: /^Currency/ }).tap()
  await settings.getByRole('button', { name: 'HKD' }).tap()
  await settings.getByRole('button', { name: 'Back' }).tap()
  await waitForScreensClosed(page)
  await page.getByRole('button', { name: /English · HKD/ }).waitFor()

  await page.reload()
  await page.getByRole('button', { name: 'Log in', exact: true }).waitFor()
  await page.getByRole('button', { name: 'Account' }).tap()
  await page.getByRole('button', { name: /English · HKD/ }).waitFor()
})

test('stores the order confirmation setting and the unit of quantities', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  await page.getByRole('button', { name: 'Account' }).tap()
  await page.getByRole('button', { name: 'Preferences' }).tap()
  const settings = await waitForScreen(page, 'setup')
  const orders = settings.getByRole('switch', { name: 'Confirm every order' })
  // A tap only toggles the switch, so its initial state must be certain: from "true" it goes to
  // the stored "0".
  await expect.poll(() => orders.getAttribute('aria-checked')).toBe('true')
  await orders.tap()
  await settings.getByRole('button', { name: /^Unit of quantities/ }).tap()
  await settings.getByRole('button', { name: 'USDT', exact: true }).tap()
  const stored = (key: string) => page.evaluate((name) => localStorage.getItem(`device:${name}`), key)
  // The unit is changed last. Once it is stored, the confirmation setting is read without polling.
  await expect.poll(() => stored('swap_unitType')).toBe('3')
  expect(await stored('quon_confirm_order')).toBe('0')
})
