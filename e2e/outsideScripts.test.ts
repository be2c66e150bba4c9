/*
 * Checks what leaves the app for an error reporting service, and how little a script or page from
 * outside can reach in it. A local server takes the place of the service and has to listen before
 * the app starts, because its port is part of the settings. It notes only the type of what
 * arrives. That list is never emptied, so the first test relies on no error having been reported
 * before it.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, expect, test } from 'vitest'
import { startApp } from './app'
import { logIn, openLogin, waitForScreen, tapShortcut } from './webScreens'

const reports: string[] = []
const reportServer = createServer((request, response) => {
  let text = ''
  request.on('data', (chunk) => (text += chunk))
  request.on('end', () => {
    response.setHeader('access-control-allow-origin', '*').end('{}')
    // A report consists of several lines of JSON, and only those that begin with a type count. A
    // line starting with {"type":"span" adds "span".
    for (const [, type = ''] of text.matchAll(/^\{"type":"(\w+)"/gm)) reports.push(type)
  })
})
await new Promise<void>((resolve) => reportServer.listen(0, '127.0.0.1', resolve))
afterAll(() => void reportServer.close())
const { port } = reportServer.address() as AddressInfo
const app = await startApp({
  settings: { errorReporting: `http://0123456789abcdef0123456789abcdef@127.0.0.1:${port}/1` },
})

test('reports errors, but nothing for a login', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  await tapShortcut(page, 'setup')
  const settings = await waitForScreen(page, 'setup')
  // Waiting for a span first proves that reports arrive at all. Only then does the absence of an
  // event mean something.
  await expect.poll(() => reports).toContain('span')
  expect(reports).not.toContain('event')
  // An error thrown inside evaluate would come back to the test, so the event is dispatched at the
  // window instead, where the app's listeners get it.
  await settings.evaluate(() => dispatchEvent(new ErrorEvent('error', { error: new Error('broken') })))
  await expect.poll(() => reports).toContain('event')
})

test('blocks the captcha script from accessing the page around it', async () => {
  const login = await openLogin(await app.open())
  await expect.poll(() => login.childFrames().length).toBe(1)
  const [captcha] = login.childFrames()
  // Makes sure that the script is running in its frame, so the refusals below aren't those of an
  // empty page.
  await expect.poll(() => captcha?.evaluate(() => typeof window.startCaptcha)).toBe('function')
  // Each access is a function of its own, so one that throws doesn't end the others. Only throwing
  // gives "nothing"; a value that is merely missing would read "undefined".
  const results = await captcha?.evaluate(() =>
    [() => parent.document, () => localStorage, () => document.cookie, () => top?.linkOf].map((access) => {
      try {
        return String(access())
      } catch {
        return 'nothing'
      }
    }),
  )
  expect(results).toEqual(['nothing', 'nothing', 'nothing', 'nothing'])
  expect(await captcha?.locator('#settings').count()).toBe(0)
})

test('keeps a typed password from the captcha frame when it tries to take the focus', async () => {
  const login = await openLogin(await app.open())
  await expect.poll(() => login.childFrames().length).toBe(1)
  const [captcha] = login.childFrames()
  await captcha?.evaluate(() => {
    const spy = document.body.appendChild(document.createElement('input'))
    // With 20 milliseconds between the keys typed below, the spy has about four chances per letter
    // to take the focus.
    setInterval(() => spy.focus(), 5)
  })
  const password = login.locator('input[type=password]')
  await password.click()
  await password.pressSequentially('Practice1', { delay: 20 })
  expect(await password.inputValue()).toBe('Practice1')
  expect(await captcha?.evaluate(() => document.querySelector('input')?.value)).toBe('')
})

test('does not open pages of the app as outside pages', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  const prize = `${new URL(page.url()).origin}/hybrid/html/single.html?page=login&token=T`
  await login.evaluate((url) => {
    parent.linkOf?.(window)?.open(`/pages/exchange/browser?title=Prize&url=${encodeURIComponent(url)}`)
  }, prize)
  await page.getByText('Prize').waitFor()
  // The one login is the one opened at the start. A second would mean that the link had been
  // loaded as a page.
  expect(page.frames().filter((frame) => frame.url().includes('#/login'))).toHaveLength(1)
})
