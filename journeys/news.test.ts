/*
 * Sends a chat notice whose sender's name is markup, then checks that the banner shows it
 * literally and that its button leads to the chat of that order.
 */
import { expect, test } from 'vitest'
import { startApp } from './app'
import { logIn } from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })

test('a member hears of his orders wherever he is; what strangers wrote is only text', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  await page.getByRole('button', { name: 'Markets', exact: true }).tap()
  const name = '<img src=x onerror="parent.hacked = 1">'
  // The poll below calls this again on each try, until one banner is there.
  const tell = () => app.exchange.faults.notice('ben@example.com', 'chat', { from: name, orderNo: '4711' })
  const banner = page.frameLocator('iframe[src*=notication]').getByRole('alert')
  // The line opens a moment after the log-in.
  await expect.poll(async () => tell() && (await banner.count())).toBe(1)
  await banner.getByText(name).waitFor()
  // Had the name become an element, its error handler would have set this on the page around the
  // frame.
  expect(await page.evaluate(() => 'hacked' in window)).toBe(false)

  await banner.getByRole('button', { name: 'Reply' }).tap()
  await expect
    .poll(() => page.frames().some((frame) => /c2c\/chat\?.*orderNo=4711/.test(frame.url())))
    .toBe(true)
})
