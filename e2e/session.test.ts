/*
 * Follows a member's session through registration, restart, logout, a session ended by the
 * exchange, and a second browser tab. The tests share one app and its exchange, and each opens a
 * page of its own. Where a test must know who is logged in, it reads the user name from the
 * response to a web screen's own request, so the answer comes from the session and not from a
 * label on the page.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { isResponseOf, readResponse } from './requests'
import {
  waitForScreensClosed,
  expectLoggedOut,
  logIn,
  openLogin,
  openRoute,
  waitForScreen,
  solvePuzzle,
  tapShortcut,
  submitCode,
} from './webScreens'

// Without the outside captcha service the app uses the exchange's own puzzle.
const app = await startApp({ settings: { captcha: { script: '' } } })
app.exchange.faults.fixedCodes(true)

/** Opens a web screen and returns the member that it loads. */
async function readWebMember(page: Page): Promise<string> {
  // The wait starts before the tap, because a response that arrived earlier would be missed.
  const response = page.waitForResponse(isResponseOf('/uc/member/my-info'))
  await tapShortcut(page, 'setup')
  const { data } = await readResponse(await response)
  await page.keyboard.press('Escape')
  return data.username
}

/**
 * A reload drops everything in memory but keeps the browser's storage, so only a stored login
 * survives it.
 */
async function restart(page: Page) {
  await page.reload()
  await page.locator('.kit-tab-item').first().waitFor()
}

test('logs a new member in on all screens until they log out', async () => {
  const page = await app.open()
  const mail = 'dora@example.com'

  const login = await openLogin(page)
  await login.getByRole('button', { name: 'Register' }).tap()
  const register = await waitForScreen(page, 'register')
  await register.getByRole('button', { name: 'Terms of Service' }).tap()
  await page.getByRole('heading', { name: 'Terms of Service' }).waitFor()
  await page.keyboard.press('Escape')

  await register.getByRole('tab', { name: 'Email' }).tap()
  await register.getByPlaceholder('Email address').fill(mail)
  // The tap is passed as a function, so that solvePuzzle decides when it happens.
  await solvePuzzle(page, register, () => register.getByRole('button', { name: 'Register' }).tap())

  await submitCode(page)
  const password = await waitForScreen(page, 'password')
  await password.getByPlaceholder('Enter your password').fill('Practice1')
  await password.getByRole('button', { name: 'Next' }).tap()

  await waitForScreensClosed(page)
  expect(await readWebMember(page)).toBe(mail)

  await restart(page)
  expect(await readWebMember(page)).toBe(mail)

  // The web screens for a closed account and a new password do the same.
  await tapShortcut(page, 'setup')
  const settings = await waitForScreen(page, 'setup')
  // Runs inside the web screen's frame, where `parent` is the window around it. If there is no
  // link, nothing is sent, and the check for the logged-out state below fails.
  await settings.evaluate(() => parent.linkOf?.(window)?.post('{"action":"logout"}'))
  await page.keyboard.press('Escape')
  await expectLoggedOut(await openLogin(page))
  // The second check shows that the logout also holds for what a restart reads from storage.
  await restart(page)
  await expectLoggedOut(await openLogin(page))
})

test('keeps a member logged in until the exchange ends the session', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  expect(await readWebMember(page)).toBe('ben@example.com')

  app.exchange.faults.endSessions()
  await page.getByText('Your session has ended').waitFor()
  await expectLoggedOut(await waitForScreen(page, 'login'))
})

test('follows the logout and the next login of another browser tab', async () => {
  const first = await app.open()
  await logIn(first, 'anna@example.com')
  // A page of the same context shares its storage, so this tab is logged in without logIn.
  const second = await first.context().newPage()
  await second.goto(first.url())
  await second.locator('.total').waitFor()
  const address = await openRoute(second, 'rechargeForm&coinCode=USDT&protocol=TRC20')
  await address.getByText('Share address').waitFor()

  await first.bringToFront()
  await first.getByRole('button', { name: 'Account' }).tap()
  await first.getByRole('main').getByRole('button', { name: 'Account' }).tap()
  await first.getByRole('button', { name: 'Log out' }).tap()
  await first.getByRole('region', { name: 'Account' }).waitFor({ state: 'detached' })
  // The index counts from 0, so this waits for a second web screen, on top of the address.
  await second.locator('.web-screen').nth(1).waitFor()
  await first.getByRole('button', { name: 'Back' }).tap()
  await logIn(first, 'ben@example.com')
  await waitForScreensClosed(second)
  await second.locator('.total').waitFor()
})
