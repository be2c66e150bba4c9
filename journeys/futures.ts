import type { Page } from 'playwright-core'
import { logIn } from './webScreens'

/** The futures tab of a member, without the notice above it. */
export async function openFutures(page: Page, mail = 'anna@example.com') {
  await logIn(page, mail)
  await page.getByRole('button', { name: 'Futures' }).last().tap()
  await page.locator('.notice-card, aside').getByRole('button', { name: 'Close' }).tap()
}

/** Counts the requests of a path that leave the phone. With `isLost` the exchange gets them, but its answers get lost. */
export async function watchRequests(page: Page, path: string) {
  const requests = { sent: 0, isLost: false }
  await page.route('**/relay', async (route) => {
    if (!route.request().postData()?.includes(path)) return route.fallback()
    requests.sent++
    if (!requests.isLost) return route.fallback()
    await route.fetch()
    await route.abort()
  })
  return requests
}
