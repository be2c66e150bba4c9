import type { Page } from 'playwright-core'
import { logIn, tabButton } from './webScreens'

/** Logs in, opens the futures tab and closes the notice above it. */
export async function openFutures(page: Page, mail = 'anna@example.com') {
  await logIn(page, mail)
  await tabButton(page, 'Futures').tap()
  await page.locator('.notice-card, aside').getByRole('button', { name: 'Close' }).tap()
}
