/*
 * Checks the total on the home tab in two situations: a payment whose connection breaks, and a
 * deposit that arrives while one page is hidden and another is visible. Both tests wait for a
 * loaded total before they change anything, as the later comparison needs a starting value.
 */
import { expect, test } from 'vitest'
import { startApp } from './app'
import { setAppHidden, logIn, tabButton } from './webScreens'

const app = await startApp()

test("shows and hides the balance, and pays a merchant's code once when the connection breaks", async () => {
  const proxy = await app.openProxy()
  const page = await app.open({ port: proxy.port })
  await logIn(page, 'anna@example.com')
  const total = page.locator('.total')
  await expect.poll(() => total.innerText()).toMatch(/^₮[\d,]+\.\d\d$/)
  await page.getByRole('button', { name: 'Hide amounts' }).tap()
  expect(await total.innerText()).toBe('******')
  await page.getByRole('button', { name: 'Show amounts' }).tap()

  // The merchant's code is drawn on a second page, and its picture goes into the scanner's file
  // input in place of a camera image.
  const cashier = await page.context().newPage()
  await cashier.goto(app.merchantPage(1500))
  const buffer = await cashier.locator('svg').screenshot()
  await cashier.close()

  await page.getByRole('button', { name: 'Scan' }).tap()
  await page.locator('.kit-scanner input').setInputFiles({ name: 'code.png', mimeType: 'image/png', buffer })

  const sheet = page.getByRole('dialog', { name: 'Payment' })
  await sheet.getByRole('button', { name: 'Get code' }).tap()
  await sheet.getByPlaceholder('Enter the code').fill(await app.codeFor('86-13800000001'))
  // Drops the sign and the commas: "₮12,345.60" becomes 12345.6.
  const readTotal = async () => parseFloat((await total.innerText()).replace(/[^\d.]/g, ''))
  const before = await readTotal()
  const payment = proxy.cutAfter('/uc/pay/confirmPay')
  await sheet.getByRole('button', { name: 'Pay now' }).dblclick()
  await expect.poll(() => sheet.getByRole('status').innerText()).toContain('Paid')
  // The request whose connection was cut and its repeat make two. The double click must not add a
  // third.
  expect(payment.sent).toBe(2)
  // The total also changes with the prices.
  await expect.poll(async () => Math.abs(before - 1500 - (await readTotal()))).toBeLessThan(500)
})

test('shows a deposit on the open accounts page, and on the home tab after returning to the app', async () => {
  const [hiddenPage, visiblePage] = [await app.open(), await app.open()]
  for (const page of [hiddenPage, visiblePage]) await logIn(page, 'ben@example.com')
  await tabButton(visiblePage, 'Assets').tap()
  const home = hiddenPage.locator('.total')
  const account = visiblePage.locator('.account-total b').first()
  // The home total carries a ₮ and the account total may lack it, hence the optional sign.
  for (const total of [home, account]) await expect.poll(() => total.innerText()).toMatch(/^₮?0\.00$/)
  await setAppHidden(hiddenPage, true)

  app.exchange.faults.deposit('ben@example.com', 'XRP', '1000')
  await expect.poll(() => account.innerText()).toMatch(/^\d,\d+/)
  // The visible page already shows the deposit here, so a zero on the hidden one means that it has
  // not updated, not that the money is still on its way.
  expect(await home.innerText()).toBe('₮0.00')
  await setAppHidden(hiddenPage, false)
  await expect.poll(() => home.innerText()).toMatch(/^₮\d,\d+/)
})
