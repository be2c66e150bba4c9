import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import {
  enterAs,
  isAtRest,
  isBackHome,
  leaveApp,
  knowsNobody,
  openLogin,
  screenAt,
  tapShortcut,
} from './webScreens'

const app = await startApp()

/** A phone whose browser starts a web view anew when it is moved in the document, as iPhones do. */
async function openUnmovable(): Promise<Page> {
  const page = await app.open()
  await page.addInitScript(() => Reflect.deleteProperty(Element.prototype, 'moveBefore'))
  await page.reload()
  return page
}

/** Waits for the web half that has started in the unseen layer of the next page, and marks it. */
async function markNext(page: Page): Promise<void> {
  const next = page.locator('.kit-layer:not(.kit-page) > div > .web-view > iframe')
  const started = async () => (await next.count()) && next.contentFrame().locator('#app > *').count()
  await expect.poll(started, { timeout: 10_000 }).toBeGreaterThan(0)
  await next.evaluate((view: HTMLIFrameElement) => view.contentWindow && (view.contentWindow.name = 'ahead'))
}

/** The web screen on show is the one that had been started ahead. */
async function openedAhead(page: Page, route: string) {
  const screen = await screenAt(page, route)
  expect(await screen.evaluate(() => name)).toBe('ahead')
  return screen
}

const linkOut = encodeURIComponent(
  JSON.stringify({ path: '/pages/exchange/browser', params: { url: 'https://stranger.test/' } }),
)

async function logOut(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Account' }).tap()
  await page.getByRole('main').getByRole('button', { name: 'Account' }).tap()
  await page.getByRole('button', { name: 'Log out' }).tap()
  await page.getByRole('button', { name: 'Network line' }).waitFor({ state: 'detached' })
  await page.getByRole('button', { name: 'Back' }).tap()
}

test('where no web view can be moved, the next page opens around the one that has started ahead', async () => {
  const page = await openUnmovable()
  await markNext(page)
  await openLogin(page)
  await openedAhead(page, 'login')
  await enterAs(page, 'anna@example.com')

  await markNext(page)
  await tapShortcut(page, 'setup', false)
  const settings = await openedAhead(page, 'setup')

  // A native page, and above it one more web screen.
  await markNext(page)
  await tapShortcut(page, 'transfer')
  await page.locator('form.transfer').waitFor()
  await isAtRest(page)
  await tapShortcut(page, 'kyc')
  const papers = await openedAhead(page, 'kyc')
  await papers.getByText('Anna Lin').tap()

  // What the app asks lies above.
  await leaveApp(page, true)
  await page.evaluate((link) => history.replaceState(history.state, '', `?launch=${link}`), linkOut)
  await leaveApp(page, false)
  await page.getByText('stranger.test').waitFor()
  await page.getByRole('button', { name: 'Cancel' }).tap()
  await page.getByText('stranger.test').waitFor({ state: 'detached' })
  await papers.getByText('Anna Lin').tap()

  await page.goBack()
  await page.locator('form.transfer input').first().tap()
  await page.keyboard.press('Escape')
  await settings.getByRole('button', { name: /^Currency/ }).tap()
  await settings.getByRole('dialog').waitFor()
  await page.goBack()
  await settings.getByRole('button', { name: 'Back' }).tap()
  await isBackHome(page)
  await logOut(page)

  // Nothing that has started for one member is there for the next.
  await markNext(page)
  await openLogin(page)
  await knowsNobody(await openedAhead(page, 'login'))
  await enterAs(page, 'ben@example.com')
  await markNext(page)
  await tapShortcut(page, 'kyc')
  const others = await openedAhead(page, 'kyc')
  await others.getByRole('heading', { name: 'Not verified' }).waitFor()
}, 90_000)
