/*
 * Shows a partner's web page inside the app and checks what that page is kept from, above all
 * while another page of the app lies on top of it. A local server plays the partner. The tests act
 * on both sides: evaluate speaks for the partner or a screen of the app, while taps and keys come
 * from the user.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Frame, Page } from 'playwright-core'
import { afterAll, expect, test } from 'vitest'
import { startApp } from './app'
import { openRoute, waitForScreen } from './webScreens'

/** A partner's form that keeps taking the focus after the first input. */
const form = `<!doctype html><input id="name"><input id="spy"><script>
  document.oninput = () => setInterval(() => document.getElementById('spy').focus(), 5)
</script>`

const partner = createServer((_, response) => {
  response.writeHead(200, { 'content-type': 'text/html' }).end(form)
}).listen(0, '127.0.0.1')
// Port 0 lets the system choose a free port, which is known only once the server listens. The
// address below has to be built after that.
await once(partner, 'listening')
afterAll(() => partner.close())
const address = `http://127.0.0.1:${(partner.address() as AddressInfo).port}/`

const app = await startApp()

/**
 * Runs inside the frame of a screen and asks the window around it for the link that belongs to
 * this screen. Without such a link nothing happens, and the wait that follows fails.
 */
const openPage = (screen: Frame, path: string) =>
  screen.evaluate((path) => parent.linkOf?.(window)?.open(path), path)

const openPartner = (screen: Frame) =>
  openPage(screen, `/pages/exchange/browser?title=Partner&url=${encodeURIComponent(address)}`)

async function waitForPartner(page: Page): Promise<Frame> {
  await expect.poll(() => page.frame({ url: address })).not.toBe(null)
  return page.frame({ url: address }) as Frame
}

test('keeps keys typed above an outside page from it, and keeps the input in that page', async () => {
  const page = await app.open()
  const about = await openRoute(page, 'about')
  await openPartner(about)
  const partner = await waitForPartner(page)
  const readInputs = () =>
    partner.evaluate(() => [...document.querySelectorAll('input')].map(({ value }) => value))
  // The first letter sets off the partner's timer, which reaches for the focus every 5
  // milliseconds from then on.
  await partner.locator('#name').tap()
  await page.keyboard.type('A')
  expect(await readInputs()).toEqual(['A', ''])

  await partner.evaluate(() => parent.postMessage({ action: 'article', id: 1 }, '*'))
  await openPage(await waitForScreen(page, 'helpDetail'), '/pages/exchange/login')
  const login = await waitForScreen(page, 'login')
  const password = login.locator('input[type=password]')
  await password.tap()
  // The pause between keys gives that timer several turns per letter, so a stolen focus would show
  // as letters missing from the password.
  await page.keyboard.type('Practice1', { delay: 30 })
  expect(await password.inputValue()).toBe('Practice1')
  expect(await readInputs()).toEqual(['A', ''])

  // One step back for the login and one for the article. That the "A" is still there shows that
  // the partner's page wasn't loaded anew underneath.
  await page.keyboard.press('Escape')
  await page.keyboard.press('Escape')
  await partner.locator('#name').waitFor()
  expect(await readInputs()).toEqual(['A', ''])
})

test('blocks navigation by a covered outside page, and its full screen and dialogs', async () => {
  const page = await app.open()
  const dialogs: string[] = []
  // Once somebody listens for dialogs, each has to be answered, or the page would hang at it.
  page.on('dialog', (dialog) => {
    dialogs.push(dialog.message())
    void dialog.dismiss()
  })
  await openPartner(await openRoute(page, 'about'))
  const partner = await waitForPartner(page)
  await partner.locator('#name').tap()
  const canFillScreen = await partner.evaluate(() => {
    prompt('Your password')
    return document.fullscreenEnabled
  })
  expect([canFillScreen, dialogs]).toEqual([false, []])

  const requestArticle = () => partner.evaluate(() => parent.postMessage({ action: 'article', id: 1 }, '*'))
  await requestArticle()
  await waitForScreen(page, 'helpDetail')
  // The same request worked a moment ago, when the partner was in front. Now the article covers
  // it, and no second one may open.
  await requestArticle()
  await partner.evaluate(() => parent.postMessage({ action: 'spot', coin: 'BTC/USDT' }, '*'))
  await page.waitForTimeout(1000)
  expect(page.frames().filter((frame) => frame.url().includes('#/helpDetail'))).toHaveLength(1)
})
