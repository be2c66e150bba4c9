/*
 * Keeps the markets tab busy for a set time and measures each kind of action in every round. A
 * round scrolls, turns the pages and sorts once; its figures go into arrays that are reported
 * after the last round. The heap is read after the first round and again at the end, so the last
 * figure is a growth and not a size.
 */
import { startServer } from '../server'
import { measureHeapMb } from './start'
import { readFrames, scrollDownAndUp, watchFrames, type OpenPage } from './frames'
import type { Bench } from './context'
import { measureNextTap } from './tabs'

const markets = { pairs: 1500, tickersASecond: 3000 }
/** `MINUTES=10 npm run bench quotes` shows how the heap grows in a long session. */
const minutes = Number(process.env.MINUTES ?? 0.5)
/** 55 frames a second, in ms. */
const frameGoal = { atMost: 18.2 }

/** The markets tab at 3,000 prices a second: scrolling, changing pages, sorting. */
export default {
  name: 'quotes',
  async run({ openPhone, report }) {
    const server = await startServer({ exchange: { log: () => {}, markets } })
    const address = `http://localhost:${server.port}`
    const { page, devtools, close } = await openPhone({ address })
    try {
      await page.goto(address)
      await page.locator('.kit-tab-item').nth(1).tap()
      await page.getByText('BTC/USDT', { exact: true }).filter({ visible: true }).first().waitFor()
      await page.evaluate(watchFrames)

      const actions: {
        name: string
        act: (openPage: OpenPage) => Promise<void>
        frames: number[]
        tasks: number[]
      }[] = [
        { name: 'scrolling', act: scrollDownAndUp, frames: [], tasks: [] },
        { name: 'turning pages', act: turnPages, frames: [], tasks: [] },
      ]
      const sorts: number[] = []
      // Replaced in the first round, which takes place however small `minutes` is.
      let heapMb = NaN
      const end = Date.now() + minutes * 60_000
      // At least three rounds; later ones start until the time is up, and a round that has begun
      // is finished. With the default of 0.5, `end` lies 30,000 ms ahead.
      for (let round = 0; round < 3 || Date.now() < end; round++) {
        for (const { act, frames, tasks } of actions) {
          // This result is dropped: the read after `act` is the one that counts.
          await page.evaluate(readFrames)
          await act({ page, devtools })
          const { frameTime, longestTask } = await page.evaluate(readFrames)
          frames.push(frameTime)
          tasks.push(longestTask)
        }
        // Started before the tap, which it has to be waiting for, and awaited after it.
        const painted = page.evaluate(measureNextTap)
        await page.getByRole('button', { name: '24h chg' }).tap()
        sorts.push(await painted)
        // The first round has filled every store and cache.
        if (round === 0) heapMb = await measureHeapMb(devtools)
      }

      for (const { name, frames, tasks } of actions) {
        report(`quotes: a frame while ${name}`, frames, 'ms', frameGoal)
        report(`quotes: longest task while ${name}`, tasks, 'ms', { atMost: 50 })
      }
      report('quotes: from the tap to the sorted list', sorts, 'ms', { atMost: 100 })
      report('quotes: growth of the heap', (await measureHeapMb(devtools)) - heapMb, 'MB', { atMost: 5 })
    } finally {
      await close()
      await server.stop()
    }
  },
} satisfies Bench

async function turnPages({ page }: OpenPage): Promise<void> {
  // Ends on "All", so the sorting that follows has the same list in every round.
  for (const name of ['Futures', 'Spot', 'DeFi', 'Meme', 'All']) {
    await page.getByRole('tab', { name, exact: true }).first().tap()
    await page.waitForTimeout(500)
  }
}
