/*
 * Runs the futures and the spot tab through the same course in one session: first show, repeated
 * shows, scrolling, dragging the slider, and buying. Each tap is timed inside the page by a
 * listener that is set before the tap and read after it, so the time excludes the way between
 * Playwright and the browser. The frame watcher is installed once, and each scroll or drag is
 * enclosed by two reads of it. A tab's first show has to be measured before anything else opens
 * that tab.
 */
import { swipe } from './swipe'
import { readFrames, scrollDownAndUp, watchFrames, type OpenPage } from './frames'
import { withMember } from './member'
import type { Bench } from './context'
import { measureNextTap } from './tabs'

const busyDay = {
  positions: 100,
  markets: { pairs: 1500, tickersASecond: 3000, bookChangesASecond: 50 },
}
const rounds = 4
/** 55 frames a second, in ms. */
const frameGoal = { atMost: 18.2 }

const tabs = [
  { name: 'futures', button: 'Futures', form: '.contract-form', buy: 'Buy / Long', amount: '1' },
  { name: 'spot', button: 'Spot', form: '.spot-form', buy: 'Buy', amount: '0.01' },
]

/** The trading tabs with 100 positions in a busy market: how soon they open, scroll, and show an order's confirmation. */
export default {
  name: 'trading',
  run: ({ openPhone, report }) =>
    withMember(openPhone, busyDay, async ({ page, devtools }) => {
      const home = page.getByRole('button', { name: 'Home' }).last()
      await page.evaluate(watchFrames)

      for (const { name, button, form, buy, amount } of tabs) {
        const tab = page.getByRole('button', { name: button, exact: true }).last()
        // Not awaited here: the promise resolves only after the click, so waiting before the tap
        // would never end.
        const shown = page.evaluate(measureNextTapTo, form)
        await tab.tap()
        const first = await shown
        const later: number[] = []
        for (let round = 0; round < rounds; round++) {
          await home.tap()
          await page.waitForTimeout(500)
          // Set only after the tap on home is over, as the listener works once and would be used
          // up by that click.
          const painted = page.evaluate(measureNextTap)
          await tab.tap()
          later.push(await painted)
          await page.waitForTimeout(500)
        }
        report(`${name}: first show of the tab`, first, 'ms', { atMost: 280 })
        report(`${name}: later shows`, later, 'ms', { atMost: 50 })

        const notice = page.locator('aside').getByRole('button', { name: 'Close' })
        if (await notice.isVisible()) await notice.tap()
        for (const { doing, act } of [
          { doing: 'scrolling', act: scrollDownAndUp },
          { doing: 'the slider is dragged', act: dragSlider },
        ]) {
          const results = { frames: [] as number[], tasks: [] as number[] }
          for (let round = 0; round < rounds; round++) {
            // The result of this read is dropped; only the read after the action is recorded.
            await page.evaluate(readFrames)
            await act({ page, devtools })
            const { frameTime, longestTask } = await page.evaluate(readFrames)
            results.frames.push(frameTime)
            results.tasks.push(longestTask)
          }
          report(`${name}: a frame while ${doing}`, results.frames, 'ms', frameGoal)
          report(`${name}: longest task while ${doing}`, results.tasks, 'ms', { atMost: 50 })
        }

        const confirmations: number[] = []
        await page.locator(form).getByLabel('Amount').fill(amount)
        for (let round = 0; round < rounds; round++) {
          const confirmed = page.evaluate(measureNextTapTo, '.order-confirmation')
          await page.locator(form).getByRole('button', { name: buy }).tap()
          confirmations.push(await confirmed)
          await page.waitForTimeout(500)
          // A confirmation that stayed open would match the selector at once in the next round,
          // and the time would be too short.
          await page.getByRole('dialog').last().getByRole('button', { name: 'Close' }).tap()
          await page.waitForTimeout(500)
        }
        report(`${name}: from "buy" to the confirmation`, confirmations, 'ms', { atMost: 100 })
      }
    }),
} satisfies Bench

/**
 * Drags from left to right and back, starting 10 px inside either edge: a slider at x = 20 that is
 * 300 wide is dragged between 30 and 310.
 */
async function dragSlider({ page, devtools }: OpenPage): Promise<void> {
  const slider = await page.getByRole('slider').boundingBox()
  if (!slider) throw new Error('there is no slider')
  const y = slider.y + slider.height / 2
  const left = { x: slider.x + 10, y }
  const right = { x: slider.x + slider.width - 10, y }
  await swipe({ devtools }, left, right, 200)
  await swipe({ devtools }, right, left, 200)
}

/** Runs in the page: measures from the next tap to the frame that shows the element. */
export function measureNextTapTo(selector: string): Promise<number> {
  return new Promise((resolve) =>
    addEventListener(
      'click',
      ({ timeStamp }) => {
        const check = () => {
          // Looks again in every frame until the element exists. If it never appears, the promise
          // stays pending.
          if (!document.querySelector(selector)) return void requestAnimationFrame(check)
          // Messages are handled after the frame has been painted.
          const { port1, port2 } = new MessageChannel()
          // The event's `timeStamp` and `performance.now()` count from the same origin, so their
          // difference is the time since the tap in ms.
          port1.onmessage = () => resolve(performance.now() - timeStamp)
          port2.postMessage(undefined)
        }
        requestAnimationFrame(check)
      },
      { capture: true, once: true },
    ),
  )
}
