/*
 * Times three things on the phone of a logged-in user: opening the message centre, searching it
 * letter by letter and scrolling the full list. The parts share one page and build on each other,
 * since the list is opened from the same centre frame in which the search began. Functions given
 * to `evaluate` run in the app or in a web screen's frame, and numbers come back.
 */
import { tapShortcut } from '../e2e/shortcut'
import { withMember } from './member'
import { findWebScreen, measureTapMarkTo } from './screens'
import { measureScrollFrames, watchFrames } from './frames'
import { readInputDelays, watchInputDelay } from './search'
import type { Bench } from './context'

const rounds = 4
const messageCount = 2000

/** The message centre of a user with 2,000 messages. */
export default {
  name: 'messages',
  run: ({ openPhone, report }) =>
    withMember(openPhone, { messages: messageCount }, async ({ page, devtools }) => {
      const centres: number[] = []
      for (let round = 0; round < rounds; round++) {
        // Left pending until after the tap: it counts the marks that exist now and waits for one
        // more, so awaiting it here would hang.
        const shown = page.evaluate(measureTapMarkTo, '.inbox-row .avatar')
        await tapShortcut(page, 'message')
        centres.push(await shown)
        await page.waitForTimeout(2500)
        await page.keyboard.press('Escape')
        await page.waitForTimeout(2500)
      }
      report('messages: from the tap to the centre', centres, 'ms', { atMost: 400 })

      await tapShortcut(page, 'message')
      await page.waitForTimeout(2000)
      const centre = findWebScreen(page, 'message')
      await centre.getByRole('button', { name: 'Search' }).tap()
      await page.waitForTimeout(2000)
      const search = findWebScreen(page, 'message-search')
      await search.evaluate(watchInputDelay)
      await search.getByRole('searchbox').fill('st')
      await search.locator('.inbox-row').first().waitFor()
      await search.getByRole('searchbox').focus()
      // Drops the delay that `fill('st')` has recorded, so that the later read returns just the
      // pressed keys.
      await search.evaluate(readInputDelays)
      // Each round turns "st" into "state" and back, so the next one starts from the same text.
      // Four rounds of six keys make 24 key presses.
      for (let round = 0; round < rounds; round++)
        for (const key of ['a', 't', 'e', 'Backspace', 'Backspace', 'Backspace']) {
          await page.keyboard.press(key)
          await page.waitForTimeout(500)
        }
      report('messages: from a letter to its results', await search.evaluate(readInputDelays), 'ms', {
        atMost: 50,
      })
      await page.keyboard.press('Escape')
      await page.waitForTimeout(1000)

      await centre.locator('.inbox-row').first().tap()
      await page.waitForTimeout(2000)
      const list = findWebScreen(page, 'message-system')
      await list.evaluate(loadAll, messageCount)
      await page.evaluate(watchFrames)
      const frames = await measureScrollFrames({ page, devtools }, rounds)
      report(`messages: a frame while ${messageCount} scroll`, frames, 'ms', { atMost: 18.2 })
    }),
} satisfies Bench

/** Runs in the list: scrolls down until so many messages are loaded, then to the middle. */
async function loadAll(count: number): Promise<void> {
  const scroller = document.querySelector('.scroller')
  if (!scroller) throw new Error('nothing scrolls here')
  const rows = () => document.querySelectorAll('article').length
  // Ends once `count` rows exist, so the exchange has to hold at least that many messages.
  while (rows() < count) {
    scroller.scrollTop = scroller.scrollHeight
    await new Promise((resolve) => setTimeout(resolve, 50))
  }
  scroller.scrollTop /= 2
}
