import { expect, test } from 'vitest'
import { startApp } from './app'
import { leaveApp, logIn, tabOf } from './webScreens'

const app = await startApp()

test("a member sees what he owns, hides it, and pays a merchant's code once, though the connection breaks", async () => {
  const cutter = await app.cutter()
  const page = await app.open({ port: cutter.port })
  await logIn(page, 'anna@example.com')
  const total = page.locator('.total')
  await expect.poll(() => total.innerText()).toMatch(/^₮[\d,]+\.\d\d$/)
  await page.getByRole('button', { name: 'Hide amounts' }).tap()
  expect(await total.innerText()).toBe('******')
  await page.getByRole('button', { name: 'Show amounts' }).tap()

  const [address = ''] = /http\S+/.exec(app.log.find((line) => line.startsWith('merchant codes')) ?? '') ?? []
  const till = await page.context().newPage()
  await till.goto(address.replace('12.5', '1500'))
  const buffer = await till.locator('svg').screenshot()
  await till.close()

  await page.getByRole('button', { name: 'Scan' }).tap()
  await page.locator('.kit-scanner input').setInputFiles({ name: 'code.png', mimeType: 'image/png', buffer })

  const sheet = page.getByRole('dialog', { name: 'Payment' })
  await sheet.getByRole('button', { name: 'Get code' }).tap()
  await sheet.getByPlaceholder('Enter the code').fill(await app.codeFor('86-13800000001'))
  const owned = async () => parseFloat((await total.innerText()).replace(/[^\d.]/g, ''))
  const before = await owned()
  const payment = cutter.cutAfter('/uc/pay/confirmPay')
  await sheet.getByRole('button', { name: 'Pay now' }).dblclick()
  await expect.poll(() => sheet.getByRole('status').innerText()).toContain('Paid')
  expect(payment.sent).toBe(2)
  // Prices move meanwhile.
  await expect.poll(async () => Math.abs(before - 1500 - (await owned()))).toBeLessThan(500)
})

test('money that comes is seen by whoever looks at his accounts, and by whoever comes back to the app', async () => {
  const [away, looking] = [await app.open(), await app.open()]
  for (const page of [away, looking]) await logIn(page, 'ben@example.com')
  await tabOf(looking, 'Assets').tap()
  const home = away.locator('.total')
  const account = looking.locator('.account-total b').first()
  for (const total of [home, account]) await expect.poll(() => total.innerText()).toMatch(/^₮?0\.00$/)
  await leaveApp(away, true)

  app.exchange.faults.deposit('ben@example.com', 'XRP', '1000')
  const arrival = 8000
  await expect.poll(() => account.innerText(), { timeout: arrival + 15_000 }).toMatch(/^\d,\d+/)
  expect(await home.innerText()).toBe('₮0.00')
  await leaveApp(away, false)
  await expect.poll(() => home.innerText()).toMatch(/^₮\d,\d+/)
})
