/*
 * Covers what a web screen does while another one lies over it: a deposit page pauses its polling,
 * and a list waits for the login. The tests share one app and reach into the screen frames to open
 * pages and ask for visibility.
 */
import { expect, test } from 'vitest'
import { startApp } from './app'
import { watchRequests } from './requests'
import { submitLogin, logIn, openRoute, waitForScreen } from './webScreens'

const app = await startApp()

test('polls a pending deposit only while its page is visible', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  app.exchange.faults.deposit('ben@example.com', 'USDT', '125.5', 'ARBITRUM')
  const records = await openRoute(page, 'exchangeRecord&type=recharge')
  await records.getByRole('button', { name: /\+125.5/ }).tap()
  const detail = await waitForScreen(page, 'exchangeDetail')
  const requests = await watchRequests(page, '/uc/recharge/info')
  await expect.poll(() => requests.sent).toBe(1)

  await detail.evaluate(() => parent.linkOf?.(window)?.open('/pages/exchange/customer'))
  // The count below may only be read after this turns false, or a poll sent while the other page
  // was still opening would fail the comparison.
  await expect.poll(() => detail.evaluate(() => parent.linkOf?.(window)?.isShown())).toBe(false)
  const { sent } = requests
  await page.waitForTimeout(6000) // longer than the poll interval
  expect(requests.sent).toBe(sent)

  await page.keyboard.press('Escape')
  await expect.poll(() => requests.sent).toBe(sent + 1)
})

test('asks for the login when the session of a list ends, and reloads the list after it', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const bills = await openRoute(page, 'overviewBill')
  await bills.getByText('Funding fee').first().waitFor()
  // An open sheet below the login must not handle its back button.
  await bills.getByRole('button', { name: 'Date' }).tap()
  await bills.getByRole('dialog').waitFor()

  // The sheet is still open at this point, so the login appears above both the list and its sheet.
  app.exchange.faults.endSessions()
  await waitForScreen(page, 'login')
  await page.keyboard.press('Escape')
  await bills.getByText('You are not logged in').waitFor()
  await bills.getByRole('button', { name: 'Log in' }).tap()
  await submitLogin(page, 'anna@example.com')
  await bills.getByText('Funding fee').first().waitFor()
})
