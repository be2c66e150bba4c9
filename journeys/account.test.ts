import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { knowsNobody, logIn, openLogin } from './webScreens'

const app = await startApp()

/** From the home tab over the member's own page. */
async function openAccount(page: Page) {
  await page.getByRole('button', { name: 'Account' }).tap()
  await page.getByRole('main').getByRole('button', { name: 'Account' }).tap()
}

test('a member logs in from the home tab, fixes the line that he likes best, and logs out', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const button = (name: string | RegExp) => page.getByRole('button', { name })

  await openAccount(page)
  await button('Network line').tap()
  await button(/^Line 4 \d+ ms$/).tap()
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await page.reload()
  await openAccount(page)
  await button('Network line').tap()
  await button(/^Line 1 \d+ ms$/).waitFor()
  await expect.poll(() => button('Line 4').getAttribute('aria-pressed')).toBe('true')
  await button('Cancel').tap()

  await button('Log out').tap()
  await expect.poll(() => page.getByRole('main').count()).toBe(1)
  await button('Back').tap()
  await knowsNobody(await openLogin(page))
})
