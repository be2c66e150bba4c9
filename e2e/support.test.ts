/*
 * Serves a fake chat script from a local server and points the app's settings at it, so the server
 * must listen before the app starts. The script first runs the commands that the page has queued,
 * then takes the place of the queue and handles later ones directly. Its greeting reveals which
 * member and language the app passed on. Its field takes the focus again and again, which lets the
 * last test check that a password typed above the chat stays out of it.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, expect, test } from 'vitest'
import { startApp } from './app'
import { waitUntilTappable, logIn, openRoute, waitForScreen } from './webScreens'

/** A fake chat service: greets the user by name, and keeps taking the focus with its field. */
const chat = `(() => {
  const facts = {}
  let onVisibility
  const run = (command, value) => {
    if (command === 'onVisibility') onVisibility = value
    else if (command === 'onReady') setTimeout(value)
    else if (command === 'show') {
      document.body.innerHTML = '<p></p><button>Bye</button><input>'
      setInterval(() => document.querySelector('input').focus(), 5)
      document.querySelector('p').textContent = 'Hello ' + facts.visitor?.name + ', ' + facts.language
      document.querySelector('button').onclick = () => onVisibility('hidden')
      onVisibility('visible')
    } else facts[command] = value
  }
  for (const [command, value] of window.supportChat.waiting) run(command, value)
  window.supportChat = run
})()`

const service = createServer((_, response) => {
  response.writeHead(200, { 'content-type': 'text/javascript' }).end(chat)
}).listen(0, '127.0.0.1')
// Port 0 lets the system choose a free one, which is known only once the server listens.
await once(service, 'listening')
afterAll(() => service.close())

const script = `http://127.0.0.1:${(service.address() as AddressInfo).port}/chat.js`
const app = await startApp({ settings: { customerService: { script, enterprise: 'a'.repeat(32) } } })

test('passes the member to the support chat, and closes the page with the chat', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  await page.getByRole('button', { name: 'Account' }).tap()
  await page.getByRole('button', { name: 'Live support' }).tap()
  const frame = page.frameLocator('iframe[src*="support"]')
  await frame.getByText('Hello ben@example.com, en').waitFor()
  await waitUntilTappable(page)
  await frame.getByRole('button', { name: 'Bye' }).tap()
  // The button only reports "hidden" to the callback. Removing the frame is up to the app.
  await expect.poll(() => page.locator('iframe[src*="support"]').count()).toBe(0)

  const webScreen = await openRoute(page, 'cs&name=Eve&uid=6666') // a name from a link must be ignored
  // Here the chat is one frame deeper, inside the web screen, and must still greet Ben and not
  // Eve.
  await webScreen.frameLocator('iframe').getByText('Hello ben@example.com, en').waitFor()
})

test.each([
  ['on a native page', '/pages/exchange/customer'],
  ['on a web screen', '/pages/exchange/common?page=cs'],
])('keeps a password typed above the chat %s from it', async (_, path) => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  const about = await openRoute(page, 'about')
  // The function runs in the browser and can't see the test's variables, so the path is passed as
  // an argument.
  await about.evaluate((path) => parent.linkOf?.(window)?.replace(path), path)
  const findChats = () => page.frames().filter((frame) => frame.url().includes('support.html'))
  // Exactly one chat with one field means that the script has shown itself and its timer for the
  // focus is running.
  await expect.poll(() => Promise.all(findChats().map((chat) => chat.locator('input').count()))).toEqual([1])

  app.exchange.faults.endSessions()
  const login = await waitForScreen(page, 'login')
  const password = login.locator('input[type=password]')
  await password.tap()
  // The chat asks for the focus every 5 ms, so a pause of 50 ms gives it about ten chances between
  // two keys.
  await page.keyboard.type('Practice1', { delay: 50 })
  expect(await password.inputValue()).toBe('Practice1')
  // The frames are looked up again, since the chat may have been closed or reloaded by now.
  for (const chat of findChats())
    expect(await chat.evaluate(() => document.querySelector('input')?.value ?? '')).toBe('')
})
