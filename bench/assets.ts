/*
 * Measures the assets tab in one session: its first show, its later shows, the search among its
 * coins and the scrolling of its bills. Measurements of a tap are started before the tap and
 * awaited after it. The bills are multiplied on their way to the page, so the route has to be in
 * place before the history is opened.
 */
import type { Page } from 'playwright-core'
import { measureScrollFrames, watchFrames } from './frames'
import { withMember } from './member'
import { readInputDelays, watchInputDelay } from './search'
import type { Bench } from './context'
import { measureNextTap } from './tabs'
import { measureNextTapTo } from './trading'

const rounds = 4

/** The assets tab with 300 coins, and a history of 2,000 bills. */
export default {
  name: 'assets',
  run: ({ openPhone, report }) =>
    withMember(openPhone, { markets: { pairs: 300 } }, async ({ page, devtools }) => {
      const tab = page.getByRole('button', { name: 'Assets', exact: true }).last()
      const shown = page.evaluate(measureNextTapTo, '.account-total')
      await tab.tap()
      report('assets: first show of the tab', await shown, 'ms', { atMost: 190 })
      const later: number[] = []
      for (let round = 0; round < rounds; round++) {
        await page.getByRole('button', { name: 'Home' }).last().tap()
        await page.waitForTimeout(500)
        // Not awaited here: the promise is for a tap that comes only on the next line.
        const painted = page.evaluate(measureNextTap)
        await tab.tap()
        later.push(await painted)
        await page.waitForTimeout(1000)
      }
      report('assets: known amounts after a tap on the tab', later, 'ms', { atMost: 50 })

      await page.locator('.assets-screen').getByRole('tab', { name: 'Spot' }).tap()
      await page.waitForTimeout(1000)
      await page.locator('.spot-coins').getByRole('button', { name: 'Search' }).tap()
      await page.evaluate(watchInputDelay)
      for (const letter of 'tbsecdaor')
        for (const key of [letter, 'Backspace']) {
          // Keys go to whatever has the focus, so the search must have it by now. Deleting each
          // letter makes every search start from an empty field; nine letters give 18 key presses.
          await page.keyboard.press(key)
          await page.waitForTimeout(300)
        }
      report('assets: from a letter to the coins', await page.evaluate(readInputDelays), 'ms', { atMost: 50 })
      await page.locator('.spot-coins').getByRole('button', { name: 'Cancel' }).tap()

      await mockBills(page, 2000)
      // `measureScrollFrames` reads the log that this starts and would throw without it.
      await page.evaluate(watchFrames)
      await page.locator('.account-actions').getByRole('button', { name: 'History' }).last().tap()
      await page.waitForTimeout(3000)
      const frames = await measureScrollFrames({ page, devtools }, rounds)
      report('assets: a frame while 2,000 bills scroll', frames, 'ms', { atMost: 18.2 })
    }),
} satisfies Bench

async function mockBills(page: Page, count: number): Promise<void> {
  // Each request for bills gets the full count, whatever part of the list it asks for.
  await page.route('**/uc/member-bill/bill-list*', async (route) => {
    const response = await route.fetch()
    const body = await response.json()
    const { content } = body.data
    // Real bills are repeated in turn: with 10 of them, index 23 gets number 23 % 10 = 3. The
    // member needs at least one bill, or the entries would be empty.
    body.data = {
      content: Array.from({ length: count }, (_, index) => content[index % content.length]),
      totalElements: count,
    }
    await route.fulfill({ response, json: body })
  })
}
