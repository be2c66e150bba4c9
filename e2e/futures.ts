import type { Page } from 'playwright-core'
import { logIn, tabOf } from './webScreens'

/** The futures tab of a member, without the notice above it. */
export async function openFutures(page: Page, mail = 'anna@example.com') {
  await logIn(page, mail)
  await tabOf(page, 'Futures').tap()
  await page.locator('.notice-card, aside').getByRole('button', { name: 'Close' }).tap()
}
