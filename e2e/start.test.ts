/*
 * Starts the app under adverse conditions: without a network, with failing or truncated files,
 * with a build that the server no longer has, and with a late script. Most tests first open the
 * page undisturbed, then install a route or a cut in the proxy and reload, so that the disturbance
 * hits a complete start. Visible prices on the markets tab often serve as the proof that the app
 * works. The last test follows a session cookie from a response into storage and back into a
 * request.
 */
import type { Page, Request } from 'playwright-core'
import { expect, test } from 'vitest'
import { packHead, unpackHead } from '@kit/browser/relay'
import { startApp } from './app'
import { tapUntil, waitForScreen } from './webScreens'

const app = await startApp()

/** On the markets tab: the home tab has prices as well. */
const waitForPrices = (page: Page) => page.locator('.quotes').getByText('BTC/USDT').first().waitFor()

test.each([
  ['zh-CN', ['首页', '行情', '现货', '合约', '资产']],
  ['en-US', ['Home', 'Markets', 'Spot', 'Futures', 'Assets']],
])('starts with five tabs in the language of the phone: %s', async (language, names) => {
  const page = await app.open({ language })
  await expect.poll(() => page.locator('.kit-tab-item').allInnerTexts()).toEqual(names)
})

test('works offline, and sends requests again when the network returns', async () => {
  const page = await app.open()
  const tab = (name: string) => page.getByRole('button', { name })
  await tab('Assets').waitFor()

  await page.context().setOffline(true)
  await tab('Assets').tap()
  await expect.poll(() => tab('Assets').getAttribute('aria-current')).toBe('page')

  // Registered before the network returns, because the answer may come at once. Nothing is tapped
  // afterwards, so the app has to send the request by itself.
  const response = page.waitForResponse('**/relay')
  await page.context().setOffline(false)
  expect((await response).status()).toBe(200)
})

test('starts when every file fails to load once', async () => {
  const page = await app.open()
  // Holds full addresses including the query, so a retry under a changed address counts as a new
  // file and fails once more.
  const failedOnce = new Set<string>()
  await page.route(/\/(assets|hybrid)\//, (route) => {
    const address = route.request().url()
    if (failedOnce.has(address)) return route.continue()
    failedOnce.add(address)
    return route.abort()
  })
  // Returns once the navigation is committed, without waiting for the load event.
  await page.reload({ waitUntil: 'commit' })
  // Vue sets this attribute when it mounts, so the next tap meets a running app.
  await page.locator('[data-v-app]').waitFor()
  await page.getByRole('button', { name: 'Markets' }).tap()
  await waitForPrices(page)

  // The same for pages in web views: the candles of a pair, and the login.
  await page.locator('.quotes').getByText('BTC/USDT').first().tap()
  // The frame must exist first. Waiting for a detached cover would succeed at once on a screen
  // that isn't there yet.
  await page.locator('.pair-screen .chart iframe').waitFor()
  await page.locator('.pair-screen .chart .cover').waitFor({ state: 'detached' })
  await page.locator('.pair-screen').getByRole('button', { name: 'Favorite' }).tap()
  const login = await waitForScreen(page, 'login')
  await login.getByPlaceholder('Enter your password').waitFor()
})

test.each([
  ['after its first 1,200 bytes', 1200],
  ['in the middle', 4000],
])('starts when its page breaks off %s', async (_, bytes) => {
  const proxy = await app.openProxy()
  const page = await app.open({ port: proxy.port })
  // The space after the slash limits the match to the page itself: "GET /assets/" doesn't contain
  // it.
  const request = proxy.cutAfter('GET / ', bytes)
  await page.reload({ waitUntil: 'commit' })
  await page.locator('[data-v-app]').waitFor()
  expect(request.sent).toBe(2)
})

test('reloads on the same page when the server no longer has its build', async () => {
  const page = await app.open()
  await page.getByRole('button', { name: 'Markets' }).tap()
  await waitForPrices(page)

  // Navigations of embedded frames don't count, and once true the value stays true.
  let isReloaded = false
  page.on('framenavigated', (frame) => (isReloaded ||= frame === page.mainFrame()))
  await page.route('**/assets/**', (route) =>
    isReloaded ? route.continue() : route.fulfill({ status: 404, body: 'not found' }),
  )
  const row = page.locator('.quotes').getByText('BTC/USDT').first()
  const pair = page.locator('.pair-screen').getByText('BTC/USDT').first()
  // Repeated, because preloading may have caused the reload just before the tap.
  await tapUntil(row, () => pair.isVisible())
  expect(isReloaded).toBe(true)

  // Going back shows the markets tab, so the reload has kept the place below the pair as well.
  await page.locator('.pair-screen').getByRole('button', { name: 'Back' }).first().tap()
  await waitForPrices(page)
})

test('handles a tap on the prerendered screen as soon as the app has loaded', async () => {
  const page = await app.open()
  // The Promise constructor runs its function immediately, so `release` is already the real one
  // when it is called below.
  let release = () => {}
  const isReleased = new Promise<void>((resolve) => (release = resolve))
  await page.route('**/assets/start-*.js', async (route) => {
    await isReleased
    await route.continue()
  })
  await page.reload({ waitUntil: 'commit' })
  // The start script is still held back here, so the tap must be remembered until the app can
  // handle it.
  await page.getByRole('button', { name: 'Markets' }).tap()
  release()
  await waitForPrices(page)
})

test('keeps the session after a restart, and stores it encrypted', async () => {
  const page = await app.open()
  await page.route('**/relay', async (route) => {
    const response = await route.fetch()
    // Copying into a new Uint8Array gives a buffer with exactly these bytes. A Node Buffer may be
    // a view into a larger one.
    const { head, body } = unpackHead(new Uint8Array(await response.body()).buffer)
    if ('headers' in head) head.headers['set-cookie'] = 'session=abc; Path=/'
    await route.fulfill({ response, body: Buffer.concat([packHead(head), body]) })
  })
  const stored = () => page.evaluate(() => localStorage.getItem('device:cookie') ?? '')
  await expect.poll(stored).not.toBe('')
  expect(await stored()).not.toContain('abc')

  // The headers for the exchange travel in the JSON body. Requests without a body give null here,
  // hence the `?.`.
  const isWithSession = (request: Request) => request.postDataJSON()?.headers.Cookie === 'session=abc'
  // Returning at the commit lets the wait below begin early enough for the first requests.
  await page.reload({ waitUntil: 'commit' })
  await page.waitForRequest(isWithSession)
})
