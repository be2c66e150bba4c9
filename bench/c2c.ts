/*
 * Opens the C2C market and an order form in each round, then opens the market once more and leaves
 * it open for the scrolling and for the count of its requests while another screen covers it. Both
 * opening times are measured in the main page, although the ad is tapped inside the market's own
 * frame.
 */
import { tapShortcut } from '../e2e/shortcut'
import { measureScrollFrames, scrollDownAndUp, watchFrames } from './frames'
import { withMember } from './member'
import type { Bench } from './context'
import { markTap, findWebScreen, measureTapMarkTo } from './screens'

const rounds = 4

/** The C2C market with 500 ads on each side. */
export default {
  name: 'c2c',
  run: ({ openPhone, report }) =>
    withMember(openPhone, { ads: 500 }, async ({ page, devtools }) => {
      const markets: number[] = []
      const forms: number[] = []
      for (let round = 0; round < rounds; round++) {
        const shown = page.evaluate(measureTapMarkTo, '.ad-row')
        await tapShortcut(page, 'p2p')
        markets.push(await shown)
        const market = findWebScreen(page, 'c2c')
        await page.waitForTimeout(2500)
        // Must come before the tap on the ad, which is made in this frame and not through
        // `tapShortcut`.
        await market.evaluate(markTap)
        const opened = page.evaluate(measureTapMarkTo, '.price strong')
        await market.locator('.ad-row').nth(2).tap()
        forms.push(await opened)
        await page.waitForTimeout(1000)
        await page.keyboard.press('Escape')
        await page.waitForTimeout(800)
        await page.keyboard.press('Escape')
        await page.waitForTimeout(2500)
      }
      report('c2c: from the tap to the ads', markets, 'ms', { atMost: 350 })
      report('c2c: from an ad to its order form', forms, 'ms', { atMost: 260 })

      await tapShortcut(page, 'p2p')
      await page.waitForTimeout(3000)
      await page.evaluate(watchFrames)
      // Six turns go unmeasured; `measureScrollFrames` discards their frames with its first
      // reading.
      for (let turn = 0; turn < 6; turn++) await scrollDownAndUp({ page, devtools })
      const frames = await measureScrollFrames({ page, devtools }, rounds)
      report('c2c: a frame while 500 ads scroll', frames, 'ms', { atMost: 18.2 })

      await tapShortcut(page, 'setup', false)
      await page.waitForTimeout(2000)
      // Counting starts 2 seconds after the covering screen was opened, so earlier requests are
      // left out. A single one after that misses the goal of 0.
      let requests = 0
      page.on('request', (request) => {
        if (request.url().includes('/otc/')) requests++
      })
      await page.waitForTimeout(35_000)
      report('c2c: requests of a covered market', requests, '', { atMost: 0 })
    }),
} satisfies Bench
