import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { isAnswerOf, saidIn } from './requests'
import {
  isBackHome,
  knowsNobody,
  logIn,
  openLogin,
  openRoute,
  screenAt,
  solvePuzzle,
  tapShortcut,
  typeCode,
} from './webScreens'

// Without the outside captcha service, people prove themselves with the exchange's own puzzle.
const app = await startApp({ settings: { captcha: { script: '' } } })
app.exchange.faults.fixedCodes(true)

/** Which member does a web screen think that it is shown to? Opens one to find out. */
async function memberOnWebScreen(page: Page): Promise<string> {
  const record = page.waitForResponse(isAnswerOf('/uc/member/my-info'))
  await tapShortcut(page, 'setup')
  const { data } = await saidIn(await record)
  await page.keyboard.press('Escape')
  return data.username
}

async function restart(page: Page) {
  await page.reload()
  await page.locator('.kit-tab-item').first().waitFor()
}

test('who registers is logged in everywhere until he logs out', async () => {
  const page = await app.open()
  const mail = 'dora@example.com'

  const login = await openLogin(page)
  await login.getByRole('button', { name: 'Register' }).tap()
  const register = await screenAt(page, 'register')
  await register.getByRole('button', { name: 'Terms of Service' }).tap()
  await page.getByRole('heading', { name: 'Terms of Service' }).waitFor()
  await page.keyboard.press('Escape')

  await register.getByRole('tab', { name: 'Email' }).tap()
  await register.getByPlaceholder('Email address').fill(mail)
  await solvePuzzle(page, register, () => register.getByRole('button', { name: 'Register' }).tap())

  await typeCode(page)
  const password = await screenAt(page, 'password')
  await password.getByPlaceholder('Enter your password').fill('Practice1')
  await password.getByRole('button', { name: 'Next' }).tap()

  await isBackHome(page)
  expect(await memberOnWebScreen(page)).toBe(mail)

  await restart(page)
  expect(await memberOnWebScreen(page)).toBe(mail)

  // As the screens for a closed account and a new password do.
  await tapShortcut(page, 'setup')
  const settings = await screenAt(page, 'setup')
  await settings.evaluate(() => parent.linkOf?.(window)?.post('{"action":"logout"}'))
  await page.keyboard.press('Escape')
  await knowsNobody(await openLogin(page))
  await restart(page)
  await knowsNobody(await openLogin(page))
})

test('who logs in with a password stays until the exchange ends the session', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  expect(await memberOnWebScreen(page)).toBe('ben@example.com')

  app.exchange.faults.endSessions()
  await page.getByText('Your session has ended').waitFor()
  await knowsNobody(await screenAt(page, 'login'))
})

test('a second tab shows nothing of a member who has logged out in the first, and knows the next one', async () => {
  const first = await app.open()
  await logIn(first, 'anna@example.com')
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
  await second.locator('.web-screen').nth(1).waitFor()
  await first.getByRole('button', { name: 'Back' }).tap()
  await logIn(first, 'ben@example.com')
  await isBackHome(second)
  await second.locator('.total').waitFor()
})
