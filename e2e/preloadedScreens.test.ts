import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import {
  completeLogin,
  goBackHome,
  waitUntilTappable,
  waitForScreensClosed,
  setAppHidden,
  expectLoggedOut,
  openLogin,
  waitForScreen,
  logIn,
  openRoute,
  tapShortcut,
} from './webScreens'

const app = await startApp()

/** Opens the app in a browser that reloads a web view when it is moved in the document, as iPhones do. */
async function openWithoutMoveBefore(): Promise<Page> {
  const page = await app.open()
  await page.addInitScript(() => Reflect.deleteProperty(Element.prototype, 'moveBefore'))
  await page.reload()
  return page
}

/** Waits for the web app in the prepared layer of the next page, and marks it. */
async function markPreloaded(page: Page): Promise<void> {
  const frame = page.locator('.kit-layer:not(.kit-page) > div > .web-view > iframe')
  const countElements = async () => (await frame.count()) && frame.contentFrame().locator('#app > *').count()
  await expect.poll(countElements).toBeGreaterThan(0)
  await frame.evaluate((view: HTMLIFrameElement) => view.contentWindow && (view.contentWindow.name = 'ahead'))
}

async function waitForPreloaded(page: Page, route: string) {
  const screen = await waitForScreen(page, route)
  expect(await screen.evaluate(() => name)).toBe('ahead')
  return screen
}

const outsideLink = encodeURIComponent(
  JSON.stringify({ path: '/pages/exchange/browser', params: { url: 'https://stranger.test/' } }),
)

async function logOut(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Account' }).tap()
  await page.getByRole('main').getByRole('button', { name: 'Account' }).tap()
  await page.getByRole('button', { name: 'Log out' }).tap()
  await page.getByRole('button', { name: 'Network line' }).waitFor({ state: 'detached' })
  await page.getByRole('button', { name: 'Back' }).tap()
}

test('opens the next page in the layer of the preloaded web view when views can not be moved', async () => {
  const page = await openWithoutMoveBefore()
  await markPreloaded(page)
  await openLogin(page)
  await waitForPreloaded(page, 'login')
  await completeLogin(page, 'anna@example.com')

  await markPreloaded(page)
  await tapShortcut(page, 'setup', false)
  const settings = await waitForPreloaded(page, 'setup')

  // A native page, and above it one more web screen.
  await markPreloaded(page)
  await tapShortcut(page, 'transfer')
  await page.locator('form.transfer').waitFor()
  await waitUntilTappable(page)
  await tapShortcut(page, 'kyc')
  const identity = await waitForPreloaded(page, 'kyc')
  await identity.getByText('Anna Lin').tap()

  // A question of the app appears above the web screen.
  await setAppHidden(page, true)
  await page.evaluate((link) => history.replaceState(history.state, '', `?launch=${link}`), outsideLink)
  await setAppHidden(page, false)
  await page.getByText('stranger.test').waitFor()
  await page.getByRole('button', { name: 'Cancel' }).tap()
  await page.getByText('stranger.test').waitFor({ state: 'detached' })
  await identity.getByText('Anna Lin').tap()

  await page.goBack()
  await page.locator('form.transfer input').first().tap()
  await page.keyboard.press('Escape')
  await settings.getByRole('button', { name: /^Currency/ }).tap()
  await settings.getByRole('dialog').waitFor()
  await page.goBack()
  await settings.getByRole('button', { name: 'Back' }).tap()
  await waitForScreensClosed(page)
  await logOut(page)

  // A screen that was preloaded for one member is never shown to another.
  await markPreloaded(page)
  await openLogin(page)
  await expectLoggedOut(await waitForPreloaded(page, 'login'))
  await completeLogin(page, 'ben@example.com')
  await markPreloaded(page)
  await tapShortcut(page, 'kyc')
  const identityOfBen = await waitForPreloaded(page, 'kyc')
  await identityOfBen.getByRole('heading', { name: 'Not verified' }).waitFor()
})

test('handles quick back presses one by one, and stays in the app', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  for (const delayMs of [0, 50]) {
    const settings = await openRoute(page, 'setup')
    await settings.getByRole('button', { name: /^Currency/ }).tap()
    await settings.getByRole('dialog').waitFor()
    await page.evaluate((delayMs) => {
      history.back()
      setTimeout(() => history.back(), delayMs)
    }, delayMs)
    // Chromium may drop a press within 5 ms of another. The app must still be there for the next one.
    await (delayMs ? waitForScreensClosed(page) : goBackHome(page))
  }
})
