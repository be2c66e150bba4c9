/*
 * Two scenarios run one after the other against a single started app. Each puts the simulated
 * exchange into a state through `app.exchange.faults`, then reads the effect from the frames of
 * the web screens.
 */
import { expect, test } from 'vitest'
import { startApp } from './app'
import { watchRequests } from './requests'
import { giveNames, logIn, openRoute, screenAt } from './webScreens'

const app = await startApp()

test('a deposit on its way is followed while somebody sees it, and rests below another page', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  app.exchange.faults.deposit('ben@example.com', 'USDT', '125.5', 'ARBITRUM')
  const records = await openRoute(page, 'exchangeRecord&type=recharge')
  await records.getByRole('button', { name: /\+125.5/ }).tap()
  const detail = await screenAt(page, 'exchangeDetail')
  const questions = await watchRequests(page, '/uc/recharge/info')
  await expect.poll(() => questions.sent).toBe(1)

  await detail.evaluate(() => parent.linkOf?.(window)?.open('/pages/exchange/customer'))
  await expect.poll(() => detail.evaluate(() => parent.linkOf?.(window)?.isShown())).toBe(false)
  // This copies the number, while `questions.sent` goes on counting. It is taken once the page
  // reports itself hidden, so a question asked on the way there doesn't count against it.
  const { sent } = questions
  await page.waitForTimeout(6000)
  expect(questions.sent).toBe(sent)

  await page.keyboard.press('Escape')
  await expect.poll(() => questions.sent).toBe(sent + 1)
})

test('a list whose session ends asks for the log-in, and is there afterwards', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const bills = await openRoute(page, 'overviewBill')
  await bills.getByText('Funding fee').first().waitFor()
  // A panel that is open below the log-in doesn't take its back button away.
  await bills.getByRole('button', { name: 'Date' }).tap()
  await bills.getByRole('dialog').waitFor()

  app.exchange.faults.endSessions()
  await screenAt(page, 'login')
  // Leaving the log-in without an account returns to the list, which then shows its own message
  // and button. The second attempt starts from that button.
  await page.keyboard.press('Escape')
  await bills.getByText('You are not logged in').waitFor()
  await bills.getByRole('button', { name: 'Log in' }).tap()
  await giveNames(page, 'anna@example.com')
  await bills.getByText('Funding fee').first().waitFor()
})
