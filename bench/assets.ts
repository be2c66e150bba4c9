import type { Page } from 'playwright-core'
import { frameTimesOfScrolls, watchFrames } from './frames'
import { asMember } from './member'
import { readTimes, watchLetters } from './search'
import type { Bench } from './stand'
import { timeOfNextTap } from './tabs'
import { timeFromTapTo } from './trading'

const rounds = 4

/** The assets tab with 300 coins, and a history of 2,000 bills. */
export default {
  name: 'assets',
  run: ({ phone, figure }) =>
    asMember(phone, { markets: { pairs: 300 } }, async ({ page, devtools }) => {
      const tab = page.getByRole('button', { name: 'Assets', exact: true }).last()
      const shown = page.evaluate(timeFromTapTo, '.account-total')
      await tab.tap()
      figure('assets: first show of the tab', await shown, 'ms', { atMost: 190 })
      const later: number[] = []
      for (let round = 0; round < rounds; round++) {
        await page.getByRole('button', { name: 'Home' }).last().tap()
        await page.waitForTimeout(500)
        const painted = page.evaluate(timeOfNextTap)
        await tab.tap()
        later.push(await painted)
        await page.waitForTimeout(1000)
      }
      figure('assets: known figures after a tap on the tab', later, 'ms', { atMost: 50 })

      await page.locator('.assets-screen').getByRole('tab', { name: 'Spot' }).tap()
      await page.waitForTimeout(1000)
      await page.locator('.spot-coins').getByRole('button', { name: 'Search' }).tap()
      await page.evaluate(watchLetters)
      for (const letter of 'tbsecdaor')
        for (const key of [letter, 'Backspace']) {
          await page.keyboard.press(key)
          await page.waitForTimeout(300)
        }
      figure('assets: from a letter to the coins', await page.evaluate(readTimes), 'ms', { atMost: 50 })
      await page.locator('.spot-coins').getByRole('button', { name: 'Cancel' }).tap()

      await answerWithBills(page, 2000)
      await page.evaluate(watchFrames)
      await page.locator('.account-actions').getByRole('button', { name: 'History' }).last().tap()
      await page.waitForTimeout(3000)
      const frames = await frameTimesOfScrolls({ page, devtools }, rounds)
      figure('assets: a frame while 2,000 bills scroll', frames, 'ms', { atMost: 18.2 })
    }),
} satisfies Bench

/** No member has so many of them on the practice exchange: those that he has are told again and again. */
async function answerWithBills(page: Page, count: number): Promise<void> {
  await page.route('**/uc/member-bill/bill-list*', async (route) => {
    const response = await route.fetch()
    const answer = await response.json()
    const { content } = answer.data
    answer.data = {
      content: Array.from({ length: count }, (_, place) => content[place % content.length]),
      totalElements: count,
    }
    await route.fulfill({ response, json: answer })
  })
}
