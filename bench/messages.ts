import { tapShortcut } from '../journeys/shortcut'
import { asMember } from './member'
import { screenAt, timeTo } from './screens'
import { frameTimesOfScrolls, watchFrames } from './frames'
import { readTimes, watchLetters } from './search'
import type { Bench } from './stand'

const rounds = 4
const many = 2000

/** The message centre of a member who has been told a lot. */
export default {
  name: 'messages',
  run: ({ phone, figure }) =>
    asMember(phone, { messages: many }, async ({ page, devtools }) => {
      const centres: number[] = []
      for (let round = 0; round < rounds; round++) {
        const shown = page.evaluate(timeTo, '.inbox-row .who')
        await tapShortcut(page, 'message')
        centres.push(await shown)
        await page.waitForTimeout(2500)
        await page.keyboard.press('Escape')
        await page.waitForTimeout(2500)
      }
      figure('messages: from the tap to the centre', centres, 'ms', { atMost: 400 })

      await tapShortcut(page, 'message')
      await page.waitForTimeout(2000)
      const centre = screenAt(page, 'message')
      await centre.getByRole('button', { name: 'Search' }).tap()
      await page.waitForTimeout(2000)
      const search = screenAt(page, 'message-search')
      await search.evaluate(watchLetters)
      await search.getByRole('searchbox').fill('st')
      await search.locator('.inbox-row').first().waitFor()
      await search.getByRole('searchbox').focus()
      await search.evaluate(readTimes)
      for (let round = 0; round < rounds; round++)
        for (const key of ['a', 't', 'e', 'Backspace', 'Backspace', 'Backspace']) {
          await page.keyboard.press(key)
          await page.waitForTimeout(500)
        }
      figure('messages: from a letter to its finds', await search.evaluate(readTimes), 'ms', { atMost: 50 })
      await page.keyboard.press('Escape')
      await page.waitForTimeout(1000)

      await centre.locator('.inbox-row').first().tap()
      await page.waitForTimeout(2000)
      const list = screenAt(page, 'message-system')
      await list.evaluate(bringAll, many)
      await page.evaluate(watchFrames)
      const frames = await frameTimesOfScrolls({ page, devtools }, rounds)
      figure(`messages: a frame while ${many} scroll`, frames, 'ms', { atMost: 18.2 })
    }),
} satisfies Bench

/** Runs in the list: goes down until so many have come, and half of the way up again. */
async function bringAll(count: number): Promise<void> {
  const scroller = document.querySelector('.scroller')
  if (!scroller) throw new Error('nothing scrolls here')
  const rows = () => document.querySelectorAll('article').length
  while (rows() < count) {
    scroller.scrollTop = scroller.scrollHeight
    await new Promise((resolve) => setTimeout(resolve, 50))
  }
  scroller.scrollTop /= 2
}
