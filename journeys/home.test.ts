/*
 * Follows one payment from the log-in to the receipt, with the merchant's page opened in a second
 * tab of the same browser. A screenshot of its code is handed to the scanner as a picture file, so
 * no camera is needed.
 */
import { expect, test } from 'vitest'
import { startApp } from './app'
import { watchRequests } from './requests'
import { logIn } from './webScreens'

const app = await startApp()

test("a member sees what he owns, hides it, and pays a merchant's code once, though the answer is lost", async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const total = page.locator('.total')
  await expect.poll(() => total.innerText()).toMatch(/^₮[\d,]+\.\d\d$/)
  await page.getByRole('button', { name: 'Hide amounts' }).tap()
  expect(await total.innerText()).toBe('******')
  await page.getByRole('button', { name: 'Show amounts' }).tap()

  // Takes the page's address from the app's own log line.
  const [address = ''] = /http\S+/.exec(app.log.find((line) => line.startsWith('merchant codes')) ?? '') ?? []
  const till = await page.context().newPage()
  await till.goto(address)
  const buffer = await till.locator('svg').screenshot()
  await till.close()

  await page.getByRole('button', { name: 'Scan' }).tap()
  await page.locator('.kit-scanner input').setInputFiles({ name: 'code.png', mimeType: 'image/png', buffer })

  const sheet = page.getByRole('dialog', { name: 'Payment' })
  await sheet.getByRole('button', { name: 'Get code' }).tap()
  await sheet.getByPlaceholder('Enter the code').fill(await app.codeFor('86-13800000001'))
  // Watching starts just before the payment, so the count covers nothing but confirmations.
  const payments = await watchRequests(page, '/uc/pay/confirmPay')
  payments.isLost = true
  await sheet.getByRole('button', { name: 'Pay now' }).dblclick()
  await expect.poll(() => sheet.getByRole('status').innerText()).toContain('Paid')
  // The double click and the lost answer both tempt the app to send again, yet one request must
  // do.
  expect(payments.sent).toBe(1)
})
