import type { Page, Request } from 'playwright-core'
import { expect, test } from 'vitest'
import { packHead, unpackHead } from '@kit/browser/relay'
import { startApp } from './app'
import { screenAt } from './webScreens'

const app = await startApp()

/** On the markets tab; the home tab below it has some as well. */
const showsPrices = (page: Page) => page.locator('.quotes').getByText('BTC/USDT').first().waitFor()

test.each([
  ['zh-CN', ['首页', '行情', '现货', '合约', '资产']],
  ['en-US', ['Home', 'Markets', 'Spot', 'Futures', 'Assets']],
])('the app starts with five tabs in the language of the phone: %s', async (language, names) => {
  const page = await app.open({ language })
  await expect.poll(() => page.locator('.kit-tab-item').allInnerTexts()).toEqual(names)
})

test('the app runs on while the network is away, and asks its back ends again when it returns', async () => {
  const page = await app.open()
  const tab = (name: string) => page.getByRole('button', { name })
  await tab('Assets').waitFor()

  await page.context().setOffline(true)
  await tab('Assets').tap()
  await expect.poll(() => tab('Assets').getAttribute('aria-current')).toBe('page')

  const answer = page.waitForResponse('**/relay')
  await page.context().setOffline(false)
  expect((await answer).status()).toBe(200)
})

test('the app comes up on a line that loses every file once', async () => {
  const page = await app.open()
  const lost = new Set<string>()
  await page.route(/\/(assets|hybrid)\//, (route) => {
    const address = route.request().url()
    if (lost.has(address)) return route.continue()
    lost.add(address)
    return route.abort()
  })
  await page.reload({ waitUntil: 'commit' })
  await page.locator('[data-v-app]').waitFor()
  await page.getByRole('button', { name: 'Markets' }).tap()
  await showsPrices(page)

  // So do the pages inside it: the candles of a pair, and the log-in.
  await page.locator('.quotes').getByText('BTC/USDT').first().tap()
  await page.locator('.pair-screen .chart iframe').waitFor()
  await page.locator('.pair-screen .chart .cover').waitFor({ state: 'detached' })
  await page.locator('.pair-screen').getByRole('button', { name: 'Favorite' }).tap()
  const login = await screenAt(page, 'login')
  await login.getByPlaceholder('Enter your password').waitFor()
})

test.each([
  ['after its first 1,200 bytes', 1200],
  ['in the middle', 4000],
])('the app comes up when its page breaks off %s', async (_, bytes) => {
  const line = await app.cutter()
  const page = await app.open({ port: line.port })
  const asked = line.cutAfter('GET / ', bytes)
  await page.reload({ waitUntil: 'commit' })
  await page.locator('[data-v-app]').waitFor()
  expect(asked.sent).toBe(2)
})

test('an app whose build is gone starts afresh where its user is', async () => {
  const page = await app.open()
  await page.getByRole('button', { name: 'Markets' }).tap()
  await showsPrices(page)

  let isBuiltAnew = false
  page.on('framenavigated', (frame) => (isBuiltAnew ||= frame === page.mainFrame()))
  await page.route('**/assets/**', (route) =>
    isBuiltAnew ? route.continue() : route.fulfill({ status: 404, body: 'not found' }),
  )
  const row = page.locator('.quotes').getByText('BTC/USDT').first()
  const pair = page.locator('.pair-screen').getByText('BTC/USDT').first()
  await row.tap()
  // The app may just have missed something that it fetches ahead, and the tap has met the page that was leaving.
  await pair.waitFor({ timeout: 10_000 }).catch(() => row.tap())
  await pair.waitFor()
  expect(isBuiltAnew).toBe(true)

  await page.locator('.pair-screen').getByRole('button', { name: 'Back' }).first().tap()
  await showsPrices(page)
})

test('a tap on the first picture is answered as soon as the app has come', async () => {
  const page = await app.open()
  let arrive = () => {}
  const isWanted = new Promise<void>((resolve) => (arrive = resolve))
  await page.route('**/assets/start-*.js', async (route) => {
    await isWanted
    await route.continue()
  })
  await page.reload({ waitUntil: 'commit' })
  await page.getByRole('button', { name: 'Markets' }).tap()
  arrive()
  await showsPrices(page)
})

test('the session of the app outlives a restart, and can not be read from the device', async () => {
  const page = await app.open()
  await page.route('**/relay', async (route) => {
    const response = await route.fetch()
    const { head, body } = unpackHead(new Uint8Array(await response.body()).buffer)
    if ('headers' in head) head.headers['set-cookie'] = 'session=abc; Path=/'
    await route.fulfill({ response, body: Buffer.concat([packHead(head), body]) })
  })
  const stored = () => page.evaluate(() => localStorage.getItem('device:cookie') ?? '')
  await expect.poll(stored).not.toBe('')
  expect(await stored()).not.toContain('abc')

  const isWithSession = (request: Request) => request.postDataJSON()?.headers.Cookie === 'session=abc'
  await page.reload({ waitUntil: 'commit' })
  await page.waitForRequest(isWithSession)
})
