import { swipe } from './finger'
import { readFrames, scroll, watchFrames, type Turn } from './frames'
import { asMember } from './member'
import type { Bench } from './stand'
import { timeOfNextTap } from './tabs'

/** A trader with full books on the busiest day of the markets. */
const busyDay = {
  positions: 100,
  markets: { pairs: 1500, tickersASecond: 3000, bookChangesASecond: 50 },
}
const rounds = 4
/** 55 frames a second, in ms. */
const frame = { atMost: 18.2 }

const tabs = [
  { name: 'futures', button: 'Futures', form: '.contract-form', buy: 'Buy / Long', amount: '1' },
  { name: 'spot', button: 'Spot', form: '.spot-form', buy: 'Buy', amount: '0.01' },
]

/** The trading tabs: how soon they are there, how they move, and how soon an order can be confirmed. */
export default {
  name: 'trading',
  run: ({ phone, figure }) =>
    asMember(phone, busyDay, async ({ page, devtools }) => {
      const home = page.getByRole('button', { name: 'Home' }).last()
      await page.evaluate(watchFrames)

      for (const { name, button, form, buy, amount } of tabs) {
        const tab = page.getByRole('button', { name: button, exact: true }).last()
        const shown = page.evaluate(timeFromTapTo, form)
        await tab.tap()
        const first = await shown
        const later: number[] = []
        for (let round = 0; round < rounds; round++) {
          await home.tap()
          await page.waitForTimeout(500)
          const painted = page.evaluate(timeOfNextTap)
          await tab.tap()
          later.push(await painted)
          await page.waitForTimeout(500)
        }
        figure(`${name}: first show of the tab`, first, 'ms', { atMost: 280 })
        figure(`${name}: later shows`, later, 'ms', { atMost: 50 })

        const notice = page.locator('aside').getByRole('button', { name: 'Close' })
        if (await notice.isVisible()) await notice.tap()
        for (const { doing, act } of [
          { doing: 'scrolling', act: scroll },
          { doing: 'the slider is dragged', act: drag },
        ]) {
          const seen = { frames: [] as number[], tasks: [] as number[] }
          for (let round = 0; round < rounds; round++) {
            await page.evaluate(readFrames)
            await act({ page, devtools })
            const { frameTime, longestTask } = await page.evaluate(readFrames)
            seen.frames.push(frameTime)
            seen.tasks.push(longestTask)
          }
          figure(`${name}: a frame while ${doing}`, seen.frames, 'ms', frame)
          figure(`${name}: longest task while ${doing}`, seen.tasks, 'ms', { atMost: 50 })
        }

        const confirmations: number[] = []
        await page.locator(form).getByLabel('Amount').fill(amount)
        for (let round = 0; round < rounds; round++) {
          const confirmed = page.evaluate(timeFromTapTo, '.order-confirmation')
          await page.locator(form).getByRole('button', { name: buy }).tap()
          confirmations.push(await confirmed)
          await page.waitForTimeout(500)
          await page.getByRole('dialog').last().getByRole('button', { name: 'Close' }).tap()
          await page.waitForTimeout(500)
        }
        figure(`${name}: from "buy" to the confirmation`, confirmations, 'ms', { atMost: 100 })
      }
    }),
} satisfies Bench

/** From one end of the slider to the other and back. */
async function drag({ page, devtools }: Turn): Promise<void> {
  const slider = await page.getByRole('slider').boundingBox()
  if (!slider) throw new Error('there is no slider')
  const y = slider.y + slider.height / 2
  const left = { x: slider.x + 10, y }
  const right = { x: slider.x + slider.width - 10, y }
  await swipe({ devtools }, left, right, 200)
  await swipe({ devtools }, right, left, 200)
}

/** Runs in the page: from the next tap to the frame that shows an element which wasn't there before. */
export function timeFromTapTo(selector: string): Promise<number> {
  return new Promise((resolve) =>
    addEventListener(
      'click',
      ({ timeStamp }) => {
        const look = () => {
          if (!document.querySelector(selector)) return void requestAnimationFrame(look)
          // The message comes after the frame has been laid out and painted.
          const { port1, port2 } = new MessageChannel()
          port1.onmessage = () => resolve(performance.now() - timeStamp)
          port2.postMessage(undefined)
        }
        requestAnimationFrame(look)
      },
      { capture: true, once: true },
    ),
  )
}
