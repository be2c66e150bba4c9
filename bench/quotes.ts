import { startServer } from '../server'
import { usedHeap } from './start'
import { readFrames, scroll, watchFrames, type Turn } from './frames'
import type { Bench } from './stand'
import { timeOfNextTap } from './tabs'

const markets = { pairs: 1500, tickersASecond: 3000 }
/** `MINUTES=10 npm run bench quotes` shows what a long stay does to the heap. */
const minutes = Number(process.env.MINUTES ?? 0.5)
/** 55 frames a second, in ms. */
const frame = { atMost: 18.2 }

/** The markets on their busiest day: a person scrolls, turns pages and sorts while 3,000 prices a second arrive. */
export default {
  name: 'quotes',
  async run({ phone, figure }) {
    const server = await startServer({ exchange: { log: () => {}, markets } })
    const address = `http://localhost:${server.port}`
    const { page, devtools, close } = await phone({ at: address })
    try {
      await page.goto(address)
      await page.locator('.kit-tab-item').nth(1).tap()
      await page.getByText('BTC/USDT', { exact: true }).filter({ visible: true }).first().waitFor()
      await page.evaluate(watchFrames)

      const seen: { name: string; act: (turn: Turn) => Promise<void>; frames: number[]; tasks: number[] }[] =
        [
          { name: 'scrolling', act: scroll, frames: [], tasks: [] },
          { name: 'turning pages', act: turnPages, frames: [], tasks: [] },
        ]
      const sorts: number[] = []
      let heap = NaN
      const end = Date.now() + minutes * 60_000
      for (let round = 0; round < 3 || Date.now() < end; round++) {
        for (const { act, frames, tasks } of seen) {
          await page.evaluate(readFrames)
          await act({ page, devtools })
          const { frameTime, longestTask } = await page.evaluate(readFrames)
          frames.push(frameTime)
          tasks.push(longestTask)
        }
        const painted = page.evaluate(timeOfNextTap)
        await page.getByRole('button', { name: '24h chg' }).tap()
        sorts.push(await painted)
        // The first round has filled every store and cache.
        if (round === 0) heap = await usedHeap(devtools)
      }

      for (const { name, frames, tasks } of seen) {
        figure(`quotes: a frame while ${name}`, frames, 'ms', frame)
        figure(`quotes: longest task while ${name}`, tasks, 'ms', { atMost: 50 })
      }
      figure('quotes: from the tap to the sorted list', sorts, 'ms', { atMost: 100 })
      figure('quotes: growth of the heap', (await usedHeap(devtools)) - heap, 'MB', { atMost: 5 })
    } finally {
      await close()
      await server.stop()
    }
  },
} satisfies Bench

async function turnPages({ page }: Turn): Promise<void> {
  for (const name of ['Futures', 'Spot', 'DeFi', 'Meme', 'All']) {
    await page.getByRole('tab', { name, exact: true }).first().tap()
    await page.waitForTimeout(500)
  }
}
