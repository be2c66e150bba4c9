import { setTimeout as wait } from 'node:timers/promises'
import { topics } from '@common/backend/markets'
import { startServer } from '../server'
import { follow } from './crowd'
import { openSlowLine } from '../journeys/slowLine'
import type { Bench } from './stand'

const seconds = 20
const pair = 'BTC/USDT'

interface Price {
  price: number
  at: number
}

/** How old a price is that the user sees on a line of 400 kbit/s, and what each tab brings along over it. */
export default {
  name: 'live',
  async run({ phone, figure }) {
    const server = await startServer({ exchange: { log: () => {} } })
    const line = await openSlowLine()
    const address = `http://localhost:${server.port}`
    const { page, close } = await phone({ at: address, over: line.address })
    const [exchange = ''] = server.exchange?.settings('localhost').lines ?? []
    const socket = await follow(`${exchange}/market/market-ws`, topics.thumb('market'), true)
    try {
      const told: Price[] = []
      socket.on('message', (message) => told.push(...pricesIn(String(message))))
      await page.goto(address)
      await page.locator('.rank-row', { hasText: pair }).waitFor()
      await wait(10_000) // what the start has left behind comes in
      const shown = await page.evaluate(watchPrice, { pair, time: seconds * 1000 })
      const ages = shown.flatMap(({ price, at }) => {
        const origin = told.findLast((each) => each.price === price && each.at <= at)
        return origin ? at - origin.at : []
      })
      figure('live: age of a price at 400 kbit/s', ages, 'ms', { atMost: 1000 })

      for (const tab of await page.locator('.kit-tab-item').all()) {
        await tab.tap()
        await wait(5000)
        const before = line.bytes
        await wait(seconds * 1000)
        const minute = ((line.bytes - before) / seconds) * 60
        figure(`live: a minute on "${await tab.innerText()}"`, minute / 1e6, 'MB')
      }
    } finally {
      socket.terminate()
      await close()
      line.stop()
      await server.stop()
    }
  },
} satisfies Bench

/** What a message of the exchange says of the pair. */
function pricesIn(message: string): Price[] {
  const frames: string[] = message.startsWith('a') ? JSON.parse(message.slice(1)) : []
  return frames
    .filter((frame) => frame.includes(`"symbol":"${pair}"`))
    .map((frame) => ({ price: JSON.parse(/\{.*\}/s.exec(frame)?.[0] ?? '{}').close, at: Date.now() }))
}

/** Runs in the page: each price of the pair that it shows from now on. */
async function watchPrice({ pair, time }: { pair: string; time: number }): Promise<Price[]> {
  const rows = Array.from(document.querySelectorAll('.rank-row'))
  const cell = rows.find((row) => row.textContent?.includes(pair))?.querySelector('.middle')
  const shown: Price[] = []
  const read = () => shown.push({ price: Number(cell?.textContent?.replace(/[^\d.]/g, '')), at: Date.now() })
  if (cell) new MutationObserver(read).observe(cell, { characterData: true, childList: true, subtree: true })
  await new Promise((resolve) => setTimeout(resolve, time))
  return shown
}
