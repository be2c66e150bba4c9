import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, expect, test } from 'vitest'
import { startApp } from './app'
import { isAtRest, logIn, openRoute, screenAt } from './webScreens'

/** A chat service as the app expects one: it greets the user it is told of. Its field takes the focus again and again. */
const chat = `(() => {
  const facts = {}
  let tell
  const run = (command, value) => {
    if (command === 'onVisibility') tell = value
    else if (command === 'onReady') setTimeout(value)
    else if (command === 'show') {
      document.body.innerHTML = '<p></p><button>Bye</button><input>'
      setInterval(() => document.querySelector('input').focus(), 5)
      document.querySelector('p').textContent = 'Hello ' + facts.visitor?.name + ', ' + facts.language
      document.querySelector('button').onclick = () => tell('hidden')
      tell('visible')
    } else facts[command] = value
  }
  for (const [command, value] of window.supportChat.waiting) run(command, value)
  window.supportChat = run
})()`

const service = createServer((_, response) => {
  response.writeHead(200, { 'content-type': 'text/javascript' }).end(chat)
}).listen(0, '127.0.0.1')
await once(service, 'listening')
afterAll(() => service.close())

const script = `http://127.0.0.1:${(service.address() as AddressInfo).port}/chat.js`
const app = await startApp({ settings: { customerService: { script, enterprise: 'a'.repeat(32) } } })

test('the staff knows who asks for help, and the page closes with the chat', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  await page.getByRole('button', { name: 'Account' }).tap()
  await page.getByRole('button', { name: 'Live support' }).tap()
  const frame = page.frameLocator('iframe[src*="support"]')
  await frame.getByText('Hello ben@example.com, en').waitFor()
  await isAtRest(page)
  await frame.getByRole('button', { name: 'Bye' }).tap()
  await expect.poll(() => page.locator('iframe[src*="support"]').count()).toBe(0)

  const onWeb = await openRoute(page, 'cs&name=Eve&uid=6666') // as a stranger may write it into a link
  await onWeb.frameLocator('iframe').getByText('Hello ben@example.com, en').waitFor()
})

test.each([
  ['on a native page', '/pages/exchange/customer'],
  ['on a web screen', '/pages/exchange/common?page=cs'],
])('the chat %s gets no key of a password when the session ends above it', async (_, path) => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  const about = await openRoute(page, 'about')
  await about.evaluate((path) => parent.linkOf?.(window)?.replace(path), path)
  const chats = () => page.frames().filter((frame) => frame.url().includes('support.html'))
  await expect.poll(() => Promise.all(chats().map((chat) => chat.locator('input').count()))).toEqual([1])

  app.exchange.faults.endSessions()
  const login = await screenAt(page, 'login')
  const password = login.locator('input[type=password]')
  await password.tap()
  await page.keyboard.type('Practice1', { delay: 50 })
  expect(await password.inputValue()).toBe('Practice1')
  for (const chat of chats())
    expect(await chat.evaluate(() => document.querySelector('input')?.value ?? '')).toBe('')
})
