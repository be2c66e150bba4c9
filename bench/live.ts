/*
 * Compares the prices a phone shows on a slow network with the same prices received directly from
 * the exchange, then counts the data that each tab loads. The phone goes through the proxy while
 * the socket of this process goes around it, so the time a price arrives here serves as the time
 * it was sent. The phone and the socket use a server started for this run, which is stopped last.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { topics } from '@common/backend/markets'
import { startServer } from '../server'
import { subscribe } from './crowd'
import { openSlowNetwork } from '../e2e/slowNetwork'
import type { Bench } from './context'

/** The start is over by then, with all that it preloads. */
const firstSeconds = 60
const measuredSeconds = 20
const pair = 'BTC/USDT'

/**
 * `at` is in ms since the epoch, the one clock that this process and the page share.
 */
interface Price {
  price: number
  at: number
}

/** The age of the prices that the user sees at 400 kbit/s, and how much data each tab loads. */
export default {
  name: 'live',
  async run({ openPhone, report }) {
    const server = await startServer({ exchange: { log: () => {} } })
    const network = await openSlowNetwork()
    const address = `http://localhost:${server.port}`
    const { page, close } = await openPhone({ address, proxy: network.address })
    const [exchange = ''] = server.exchange?.settings('localhost').lines ?? []
    const socket = await subscribe(`${exchange}/market/market-ws`, topics.thumb('market'), true)
    try {
      const received: Price[] = []
      socket.on('message', (message) => received.push(...parsePrices(String(message))))
      // Goes on as soon as the navigation is committed, without waiting for the page to load.
      await page.goto(address, { waitUntil: 'commit' })
      // `recordPrices` looks for the row only once, so it has to be there already.
      await page.locator('.rank-row', { hasText: pair }).waitFor()
      const shown = await page.evaluate(recordPrices, { pair, durationMs: firstSeconds * 1000 })
      const ages = shown.flatMap(({ price, at }) => {
        // A price can return, so the latest match counts: received at 1,000 and 5,000 and shown at
        // 5,600, it is 600 ms old. Shown prices without a match are dropped.
        const source = received.findLast((sent) => sent.price === price && sent.at <= at)
        return source ? at - source.at : []
      })
      // Of 50 ages this takes index 45, which has 45 before it. Without ages the result is NaN,
      // which misses the goal.
      const slowTenth = ages.toSorted((a, b) => a - b)[Math.floor(ages.length * 0.9)] ?? NaN
      report('live: nine of ten prices at 400 kbit/s are newer than', slowTenth, 'ms', { atMost: 1000 })

      for (const tab of await page.locator('.kit-tab-item').all()) {
        await tab.tap()
        await wait(5000)
        // Read after 5 seconds, to leave out what the tab loads at first. 200,000 bytes in the
        // next 20 seconds make 0.6 MB a minute.
        const bytesBefore = network.bytes
        await wait(measuredSeconds * 1000)
        const bytesPerMinute = ((network.bytes - bytesBefore) / measuredSeconds) * 60
        report(`live: a minute on "${await tab.innerText()}"`, bytesPerMinute / 1e6, 'MB')
      }
    } finally {
      socket.terminate()
      await close()
      network.stop()
      await server.stop()
    }
  },
} satisfies Bench

function parsePrices(message: string): Price[] {
  // Only messages that start with "a" carry a JSON array of frames; others give no prices. In each
  // frame the JSON body is what lies between the first and the last brace.
  const frames: string[] = message.startsWith('a') ? JSON.parse(message.slice(1)) : []
  return frames
    .filter((frame) => frame.includes(`"symbol":"${pair}"`))
    .map((frame) => ({ price: JSON.parse(/\{.*\}/s.exec(frame)?.[0] ?? '{}').close, at: Date.now() }))
}

/** Runs in the page: records each price that it shows for the pair. */
async function recordPrices({ pair, durationMs }: { pair: string; durationMs: number }): Promise<Price[]> {
  const rows = Array.from(document.querySelectorAll('.rank-row'))
  const cell = rows.find((row) => row.textContent?.includes(pair))?.querySelector('.middle')
  const shown: Price[] = []
  const record = () =>
    shown.push({ price: Number(cell?.textContent?.replace(/[^\d.]/g, '')), at: Date.now() })
  // The observer reports changes only, so the price already on the screen, whose age is unknown,
  // is not recorded.
  if (cell)
    new MutationObserver(record).observe(cell, { characterData: true, childList: true, subtree: true })
  await new Promise((resolve) => setTimeout(resolve, durationMs))
  return shown
}
