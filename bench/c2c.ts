import { tapShortcut } from '../journeys/shortcut'
import { frameTimesOfScrolls, scroll, watchFrames } from './frames'
import { asMember } from './member'
import type { Bench } from './stand'
import { markTap, screenAt, timeTo } from './screens'

const rounds = 4

/** The market between members with 500 ads on each side. */
export default {
  name: 'c2c',
  run: ({ phone, figure }) =>
    asMember(phone, { ads: 500 }, async ({ page, devtools }) => {
      const markets: number[] = []
      const forms: number[] = []
      for (let round = 0; round < rounds; round++) {
        const shown = page.evaluate(timeTo, '.offer')
        await tapShortcut(page, 'p2p')
        markets.push(await shown)
        const market = screenAt(page, 'c2c')
        // A member who comes for the first time reads a little before he goes on.
        await page.waitForTimeout(2500)
        await market.evaluate(markTap)
        const opened = page.evaluate(timeTo, '.price strong')
        await market.locator('.offer').nth(2).tap()
        forms.push(await opened)
        await page.waitForTimeout(1000)
        await page.keyboard.press('Escape')
        await page.waitForTimeout(800)
        await page.keyboard.press('Escape')
        await page.waitForTimeout(2500)
      }
      figure('c2c: from the tap to the ads', markets, 'ms', { atMost: 350 })
      figure('c2c: from an ad to its order form', forms, 'ms', { atMost: 260 })

      await tapShortcut(page, 'p2p')
      await page.waitForTimeout(3000)
      await page.evaluate(watchFrames)
      // All pages of the list come on the way down.
      for (let turn = 0; turn < 6; turn++) await scroll({ page, devtools })
      const frames = await frameTimesOfScrolls({ page, devtools }, rounds)
      figure('c2c: a frame while 500 ads scroll', frames, 'ms', { atMost: 18.2 })

      await tapShortcut(page, 'setup', false)
      await page.waitForTimeout(2000)
      let asked = 0
      page.on('request', (request) => {
        if (request.url().includes('/otc/')) asked++
      })
      await page.waitForTimeout(35_000)
      figure('c2c: questions of a covered market', asked, '', { atMost: 0 })
    }),
} satisfies Bench
