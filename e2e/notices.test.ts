/*
 * Follows what reaches a user around the login: notices about orders, a payment link, a page asked
 * for as a guest, and the offer to register. The tests share one started app and each opens its
 * own page. Notices are raised at the exchange through its fault controls, so no second trader has
 * to act, and the result is read from banners and from the addresses of the frames that open.
 */
import { expect, test } from 'vitest'
import { startApp } from './app'
import { completeLogin, logIn, tapBanner } from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })

test('shows order notices on every page, and displays names in them as plain text', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  await page.getByRole('button', { name: 'Markets', exact: true }).tap()
  // If this were inserted as markup, the failing image would set a flag on the parent of the
  // banner's frame. That parent is the page itself, which is why the flag is looked for there
  // later.
  const name = '<img src=x onerror="parent.hacked = 1">'
  const sendNotice = () =>
    app.exchange.faults.notice('ben@example.com', 'chat', { from: name, orderNo: '4711' })
  const banner = page.frameLocator('iframe[src*=notication]').getByRole('alert')
  // Repeated, because the connection for notices opens a moment after the login.
  await expect.poll(async () => sendNotice() && (await banner.count()), { interval: 1000 }).toBe(1)
  await banner.getByText(name).waitFor()
  expect(await page.evaluate(() => 'hacked' in window)).toBe(false)

  await tapBanner(page, 'Reply')
  await expect
    .poll(() => page.frames().some((frame) => /c2c\/chat\?.*orderNo=4711/.test(frame.url())))
    .toBe(true)
})

test('notifies a seller after the login of a payment made before it', async () => {
  // Raised before anybody has logged in, so the banner can only appear if the notice is still
  // delivered afterwards.
  app.exchange.faults.notice('ben@example.com', 'release', { orderNo: '4712' })
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  await tapBanner(page, 'Release')
  await expect
    .poll(() => page.frames().some((frame) => /c2c\/business\?.*orderNo=4712&direction=1/.test(frame.url())))
    .toBe(true)
})

test('opens a payment link after the login', async () => {
  const merchantPage = await fetch(app.merchantPage(12.5))
  const [, code = ''] = /id="code"[^>]*>([^<]+)/.exec(await merchantPage.text()) ?? []
  const link = `tarvello://open?eventName=payment&pageSign=${code}`
  // The link has its own "?" and "&". Unencoded, its pageSign would be read as a second parameter
  // of the start address.
  const page = await app.open({ path: `/?launch=${encodeURIComponent(link)}` })
  await completeLogin(page, 'anna@example.com')
  await page.getByText('Corner Café').waitFor()
})

test('opens the requested page after the login', async () => {
  const page = await app.open()
  await page.getByRole('button', { name: 'Assets', exact: true }).tap()
  await page.getByRole('button', { name: 'Transfer', exact: true }).tap()
  await completeLogin(page, 'anna@example.com')
  await page.getByRole('heading', { name: 'Transfer' }).waitFor()
  await page.keyboard.press('Escape')
  await page.getByText('Total value').filter({ visible: true }).first().waitFor()
})

test('offers the registration to guests once a day', async () => {
  const page = await app.open()
  await page.evaluate(() =>
    ['SHOW_REGISTER', 'SHOW_INTERVAL'].forEach((key) => localStorage.removeItem(`device:${key}`)),
  )
  await page.reload()
  const offer = page.frameLocator('iframe[src*=autumn_register]')
  await offer.getByRole('button', { name: 'Register now' }).waitFor()
  await offer.getByRole('button', { name: 'Close' }).tap()
  // The first offer has to be gone before the tabs change, or the count at the end couldn't tell
  // it from a new one.
  await expect.poll(() => page.locator('iframe[src*=autumn]').count()).toBe(0)
  await page.getByRole('button', { name: 'Markets', exact: true }).tap()
  await page.getByRole('button', { name: 'Home', exact: true }).tap()
  await page.waitForTimeout(2500) // longer than the delay of the offer
  // Checked once after the wait, because polling for 0 would succeed at once, before a late offer
  // could appear.
  expect(await page.locator('iframe[src*=autumn]').count()).toBe(0)
})
