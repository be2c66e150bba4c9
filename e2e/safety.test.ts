/*
 * Checks what the app reports about errors, and what the captcha frame and linked pages can reach.
 * A local server plays the service for error reports, and it has to listen before the app starts,
 * because its port is part of the settings. The kinds of reports gather in `reports`, which is
 * never emptied, so the first test relies on no error having been reported before it.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, expect, test } from 'vitest'
import { startApp } from './app'
import { logIn, openLogin, screenAt, tapShortcut } from './webScreens'

/** The service that errors are reported to notes what each report is about. */
const reports: string[] = []
/**
 * The body arrives in pieces and is read once complete. It has several lines of JSON, and each
 * that starts with a type adds one entry, such as `event`. The header is needed because the page
 * has another origin.
 */
const service = createServer((request, response) => {
  let text = ''
  request.on('data', (piece) => (text += piece))
  request.on('end', () => {
    response.setHeader('access-control-allow-origin', '*').end('{}')
    for (const [, kind = ''] of text.matchAll(/^\{"type":"(\w+)"/gm)) reports.push(kind)
  })
})
// Port 0 lets the system choose a free one, which is known only once the server listens.
await new Promise<void>((resolve) => service.listen(0, '127.0.0.1', resolve))
afterAll(() => void service.close())
const { port } = service.address() as AddressInfo
const app = await startApp({
  settings: { errorReporting: `http://0123456789abcdef0123456789abcdef@127.0.0.1:${port}/1` },
})

test('a log-in gives the error reports nothing to tell, a fault does', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  await tapShortcut(page, 'setup')
  const settings = await screenAt(page, 'setup')
  // Waiting for a `span` shows that reports do arrive. Without it, the missing `event` would prove
  // nothing.
  await expect.poll(() => reports).toContain('span')
  expect(reports).not.toContain('event')
  await settings.evaluate(() => dispatchEvent(new ErrorEvent('error', { error: new Error('broken') })))
  await expect.poll(() => reports).toContain('event')
})

test('the script of the captcha service reaches nothing of the page that it is shown on', async () => {
  const login = await openLogin(await app.open())
  await expect.poll(() => login.childFrames().length).toBe(1)
  const [guest] = login.childFrames()
  // Makes sure that the script runs in this frame before its reach is tested.
  await expect.poll(() => guest?.evaluate(() => typeof window.startCaptcha)).toBe('function')
  const reached = await guest?.evaluate(() =>
    [() => parent.document, () => localStorage, () => document.cookie, () => top?.linkOf].map((reach) => {
      // Only an access that throws counts as `nothing`. One that merely finds no value would give
      // `undefined` and fail the test.
      try {
        return String(reach())
      } catch {
        return 'nothing'
      }
    }),
  )
  expect(reached).toEqual(['nothing', 'nothing', 'nothing', 'nothing'])
  expect(await guest?.locator('#settings').count()).toBe(0)
})

test('the captcha service hears nothing of a password, even if it reaches for the focus', async () => {
  const login = await openLogin(await app.open())
  await expect.poll(() => login.childFrames().length).toBe(1)
  const [guest] = login.childFrames()
  await guest?.evaluate(() => {
    const ear = document.body.appendChild(document.createElement('input'))
    // Grabs the focus every 5 ms, while the keys come 20 ms apart, so there are several attempts
    // between two keys.
    setInterval(() => ear.focus(), 5)
  })
  const password = login.locator('input[type=password]')
  await password.click()
  await password.pressSequentially('Practice1', { delay: 20 })
  expect(await password.inputValue()).toBe('Practice1')
  expect(await guest?.evaluate(() => document.querySelector('input')?.value)).toBe('')
})

test('a page of the app is no outside page, whoever links to it', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  const prize = `${new URL(page.url()).origin}/hybrid/html/single.html?page=login&token=T`
  await login.evaluate((url) => {
    parent.linkOf?.(window)?.open(`/pages/exchange/browser?title=Prize&url=${encodeURIComponent(url)}`)
  }, prize)
  await page.getByText('Prize').waitFor()
  // The title shows that the screen for outside pages is open. A second frame at the log-in would
  // mean that the app had loaded its own page there.
  expect(page.frames().filter((frame) => frame.url().includes('#/login'))).toHaveLength(1)
})
