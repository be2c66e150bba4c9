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
  // The app's own requests pass through its server, those of its web screens go to the exchange themselves.
  const isRelay = (url: URL) => url.pathname === '/relay'
  await page.route(
    (url) => isRelay(url) || url.pathname === path,
    async (route) => {
      const isOther = isRelay(new URL(route.request().url())) && !route.request().postData()?.includes(path)
      if (isOther) return route.fallback()
      requests.sent++
      if (!requests.isLost) return route.fallback()
      await route.fetch()
      await route.abort()
    },
  )
  return requests
}
