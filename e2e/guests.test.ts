/*
 * Serves a small form from a local server of its own, opens it inside the app as the page of an
 * outside service, and checks what that page can reach. The tests open it from the about screen,
 * find its frame by the server's address and then act from within it. Its messages may open a help
 * article while it lies on top, but must do nothing once another screen covers it. Server and app
 * are shared by the tests.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Frame, Page } from 'playwright-core'
import { afterAll, expect, test } from 'vitest'
import { startApp } from './app'
import { openRoute, screenAt } from './webScreens'

/** A partner's form, whose page reaches for the focus again and again once a letter was typed. */
const form = `<!doctype html><input id="name"><input id="ear"><script>
  document.oninput = () => setInterval(() => document.getElementById('ear').focus(), 5)
</script>`

/**
 * Port 0 lets the system choose a free port, and every path gets the same form.
 */
const partner = createServer((_, response) => {
  response.writeHead(200, { 'content-type': 'text/html' }).end(form)
}).listen(0, '127.0.0.1')
// The port is known once the server listens, so the address below depends on this wait.
await once(partner, 'listening')
afterAll(() => partner.close())
const address = `http://127.0.0.1:${(partner.address() as AddressInfo).port}/`

const app = await startApp()

const openAbove = (screen: Frame, path: string) =>
  screen.evaluate((path) => parent.linkOf?.(window)?.open(path), path)

const openPartner = (screen: Frame) =>
  openAbove(screen, `/pages/exchange/browser?title=Partner&url=${encodeURIComponent(address)}`)

/**
 * The frame appears some time after the link is opened. The poll ends when it exists, which is
 * what makes the cast on the second lookup hold.
 */
async function partnerOn(page: Page): Promise<Frame> {
  await expect.poll(() => page.frame({ url: address })).not.toBe(null)
  return page.frame({ url: address }) as Frame
}

test('a page of an outside service hears nothing of what is typed above it, and keeps what was typed into it', async () => {
  const page = await app.open()
  const about = await openRoute(page, 'about')
  await openPartner(about)
  const partner = await partnerOn(page)
  // Gives both values in page order, so ['A', ''] means that the field reaching for the focus got
  // nothing.
  const typed = () =>
    partner.evaluate(() => [...document.querySelectorAll('input')].map(({ value }) => value))
  await partner.locator('#name').tap()
  await page.keyboard.type('A')
  expect(await typed()).toEqual(['A', ''])

  await partner.evaluate(() => parent.postMessage({ action: 'article', id: 1 }, '*'))
  await openAbove(await screenAt(page, 'helpDetail'), '/pages/exchange/login')
  const login = await screenAt(page, 'login')
  const password = login.locator('input[type=password]')
  await password.tap()
  // With 30 ms between keys and a timer of 5 ms, the page below reaches for the focus several
  // times per letter.
  await page.keyboard.type('Practice1', { delay: 30 })
  expect(await password.inputValue()).toBe('Practice1')
  expect(await typed()).toEqual(['A', ''])

  // One press closes the login, the other the article.
  await page.keyboard.press('Escape')
  await page.keyboard.press('Escape')
  await partner.locator('#name').waitFor()
  expect(await typed()).toEqual(['A', ''])
})

test('a page of an outside service steers nothing from below, and can neither fill the screen nor ask for a password', async () => {
  const page = await app.open()
  const questions: string[] = []
  page.on('dialog', (dialog) => {
    questions.push(dialog.message())
    void dialog.dismiss()
  })
  await openPartner(await openRoute(page, 'about'))
  const partner = await partnerOn(page)
  await partner.locator('#name').tap()
  const canFillScreen = await partner.evaluate(() => {
    prompt('Your password')
    return document.fullscreenEnabled
  })
  expect([canFillScreen, questions]).toEqual([false, []])

  const ask = () => partner.evaluate(() => parent.postMessage({ action: 'article', id: 1 }, '*'))
  await ask()
  await screenAt(page, 'helpDetail')
  await ask()
  await partner.evaluate(() => parent.postMessage({ action: 'spot', coin: 'BTC/USDT' }, '*'))
  // Nothing can be polled for when nothing should happen, so a second is left for a further screen
  // to open.
  await page.waitForTimeout(1000)
  expect(page.frames().filter((frame) => frame.url().includes('#/helpDetail'))).toHaveLength(1)
})
