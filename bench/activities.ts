/*
 * Times reward screens one after another in a single member's session, then the scrolling of a
 * long list of records. The later parts find the frame of their screen by a row it shows, and
 * Escape closes a screen before the next one is opened. Frame times and long tasks come from one
 * log in the page: `watchFrames` starts it and each `readFrames` empties it, so a reading whose
 * result is ignored marks where a measurement begins.
 */
import type { Frame, Page } from 'playwright-core'
import { measureScrollFrames, readFrames, watchFrames } from './frames'
import { withMember } from './member'
import type { Bench } from './context'
import { measureScreenOpening } from './web'

/**
 * The report shows the lower quartile, which for four values is index floor(3 / 4) = 0: the
 * fastest round.
 */
const rounds = 4

/** The welfare centre, the opening of a mystery box, and the rewards of a user with 500 friends. */
export default {
  name: 'activities',
  run: ({ openPhone, report }) =>
    withMember(openPhone, {}, async (member) => {
      const { page, exchange } = member
      const shown: number[] = []
      for (let round = 0; round < rounds; round++) {
        shown.push(await measureScreenOpening(member, 'reward'))
        await page.waitForTimeout(2000)
        await page.keyboard.press('Escape')
        await page.waitForTimeout(3000)
      }
      report('activities: the welfare centre', shown, 'ms', { atMost: 240 })

      await page.evaluate(watchFrames)
      await measureScreenOpening(member, 'blind')
      const boxes = await findScreenWith(page, '.box-row')
      await page.waitForTimeout(3000)
      const opening: number[] = []
      for (let round = 0; round < 2; round++) {
        await boxes.getByRole('button', { name: 'Open', exact: true }).first().tap()
        await boxes.locator('.opening-box svg').waitFor()
        // Empties the log, so that the next reading covers only the frames between the first sight
        // of the drawing and the revealed prize.
        await page.evaluate(readFrames)
        await boxes.locator('.prize.revealed').waitFor()
        opening.push((await page.evaluate(readFrames)).frameTime)
        // Without a position the tap would land in the middle of the shade instead of near its top
        // left corner.
        await boxes.locator('.pop-up .shade').tap({ position: { x: 20, y: 20 } })
        await page.waitForTimeout(1500)
      }
      report('activities: a frame while a box opens', opening, 'ms', { atMost: 18.2 })
      await page.keyboard.press('Escape')
      await page.waitForTimeout(3000)

      await measureScreenOpening(member, 'invite')
      const invitation = await findScreenWith(page, '.invite-option')
      await invitation.locator('.invite-option').tap()
      await page.waitForTimeout(2000)
      const posters: number[] = []
      const tasks: number[] = []
      for (let round = 0; round < rounds; round++) {
        await page.evaluate(readFrames)
        // Waiting starts before the tap, since a download that began earlier than the listener
        // would be missed.
        const saved = page.waitForEvent('download')
        const start = performance.now()
        await invitation.locator('.share-picture .button').last().tap()
        await saved
        posters.push(performance.now() - start)
        // Browsers list only tasks of 50 ms or more, so a round without any gives 0.
        tasks.push((await page.evaluate(readFrames)).longestTask)
        await page.waitForTimeout(1500)
      }
      report('activities: a poster', posters, 'ms', { atMost: 1000 })
      report('activities: longest task while it is drawn', tasks, 'ms', { atMost: 50 })
      await page.keyboard.press('Escape')
      await page.waitForTimeout(1000)
      await page.keyboard.press('Escape')
      await page.waitForTimeout(3000)

      // Each friend brings two rewards: a gift and a box.
      for (let friend = 0; friend < 500; friend++) exchange.faults.followInvitation('anna@example.com')
      await measureScreenOpening(member, 'rewardRecord')
      const awards = await findScreenWith(page, '.award-row')
      await awards.getByRole('tab').last().tap()
      await awards.evaluate(loadWholeList)
      const frames = await measureScrollFrames(member, rounds)
      report('activities: a frame while 1,000 records scroll', frames, 'ms', { atMost: 18.2 })
    }),
} satisfies Bench

/**
 * `count` answers at once, so all frames are asked again every 100 ms until one has the row.
 * Nothing here limits the time: call it only for a row that is bound to appear.
 */
async function findScreenWith(page: Page, row: string): Promise<Frame> {
  for (;;) {
    for (const frame of page.frames()) if (await frame.locator(row).count()) return frame
    await page.waitForTimeout(100)
  }
}

/** Runs in the screen: loads all pages of its last list and scrolls back to the top. */
async function loadWholeList(): Promise<void> {
  const scroller = [...document.querySelectorAll('.scroller')].at(-1)
  if (!scroller) return
  // The list counts as complete after 20 equal heights in a row, about 2 seconds. If it grows from
  // 3,000 to 5,000 pixels after 19 of them, the count returns to 0.
  for (let height = 0, unchangedChecks = 0; unchangedChecks < 20;) {
    scroller.scrollTop = scroller.scrollHeight
    await new Promise((resolve) => setTimeout(resolve, 100))
    unchangedChecks = scroller.scrollHeight === height ? unchangedChecks + 1 : 0
    height = scroller.scrollHeight
  }
  // `scrollDownAndUp` swipes towards the end first, so it needs the whole list below it.
  scroller.scrollTop = 0
}
