import { topics as names } from '@common/backend/markets'
import type { Market, Thumb } from '@common/records/markets'
import type { Clock } from '../frame/clock'
import type { Frame } from '../frame/frame'
import type { Board } from './board'
import { shownBook } from './book'
import { periods, runningCandle } from './candles'
import type { Listing } from './listings'
import { isOpen, tradeRecord } from './quotes'
import type { Trade } from './tape'
import { openTopics } from './topics'

/** Everything live moves in steps so short that thousands of tickers come as a stream and not in gusts. */
const step = 50
const stepsOfCandles = 1_000 / step

/** What happens for one topic, or one curious area, at every step. */
type Job = (now: number, steps: number) => void
/** Tells all who listen to a topic, of many things at once if there are. */
type Send = (...bodies: unknown[]) => void

/** Runs jobs at every step, and no timer while there are none. */
function startPulse(clock: Clock) {
  const jobs = new Set<Job>()
  let stop: (() => void) | undefined
  let steps = 0
  return (job: Job) => {
    jobs.add(job)
    stop ??= clock.every(step, () => {
      const now = clock.now()
      steps++
      for (const each of jobs) each(now, steps)
    })
    return () => {
      jobs.delete(job)
      if (jobs.size) return
      stop?.()
      stop = undefined
    }
  }
}

export interface Pace {
  /** Over both markets together; one for each pair without it. */
  tickersASecond?: number
  /** Of each pair that somebody looks at; one side of its book a time. */
  bookChangesASecond?: number
}

/** The live side of both markets: their topics, each at its own pace and only while somebody listens. */
export function openFeed(
  context: Frame,
  board: Board,
  { tickersASecond, bookChangesASecond = 4 }: Pace = {},
) {
  const { clock } = context
  const pulse = startPulse(clock)
  const lines = {
    spot: openTopics(context, '/market/market-ws', (topic) => follow('spot', topic)),
    contract: openTopics(context, '/swap/swap-ws', (topic) => follow('contract', topic)),
  }

  function follow(market: Market, topic: string): (() => void) | undefined {
    const line = market === 'spot' ? 'market' : 'swap'
    const send: Send = (...bodies) => lines[market].publish(topic, ...bodies)
    if (topic === names.thumb(line)) return pulse(tickers(market, send))

    const candlesOf = market === 'spot' ? names.spotCandles : names.contractCandle
    const jobs = {
      [names.tradePlate(line, '')]: book,
      [names.trade(line, '')]: trades,
      [candlesOf('')]: candles,
    }
    for (const [start, job] of Object.entries(jobs)) {
      const listing = topic.startsWith(start) && board.find(market, topic.slice(start.length))
      if (listing) return pulse(job(listing, send))
    }
    return undefined
  }

  /** Every pair in its turn. */
  function tickers(market: Market, send: Send): Job {
    const total = board.listed('spot').length + board.listed('contract').length
    const pace = (tickersASecond ?? total) / total / 1_000
    let before = clock.now()
    let due = 0
    let turn = 0
    return (now) => {
      const listed = board.listed(market)
      due = Math.min(listed.length, due + (now - before) * pace * listed.length)
      before = now
      const news: Thumb[] = []
      for (; due >= 1; due--) {
        const listing = listed[turn++ % listed.length]
        if (listing) news.push(board.thumb(listing))
      }
      send(...news)
    }
  }

  function book(listing: Listing, send: Send): Job {
    let before = clock.now()
    let due = 0
    let turn = 0
    return (now) => {
      due = Math.min(bookChangesASecond, due + ((now - before) * bookChangesASecond) / 1_000)
      before = now
      if (due < 1 || !isOpen(listing, now)) return
      const { bid, ask } = shownBook(listing, now)
      for (; due >= 1; due--) send(turn++ % 2 ? { direction: 'SELL', ...ask } : { direction: 'BUY', ...bid })
    }
  }

  /** What was traded since the step before. */
  function news(listing: Listing, tell: (trades: Trade[]) => void, max = Infinity): Job {
    const { tape } = listing
    let known = Math.max(tape.latestSlot(clock.now()), tape.firstSlot - 1)
    return (now) => {
      const latest = tape.latestSlot(now)
      if (latest <= known) return
      const first = Math.max(known + 1, latest + 1 - max)
      known = latest
      tell(Array.from({ length: latest + 1 - first }, (_, place) => tape.trade(first + place)))
    }
  }

  const trades = (listing: Listing, send: Send): Job =>
    news(listing, (made) => send(made.map((trade) => tradeRecord(listing, trade))), 50)

  const candles =
    (listing: Listing, send: Send): Job =>
    (now, steps) => {
      if (steps % stepsOfCandles || !isOpen(listing, now)) return
      const all: Record<string, object> = {}
      const each: object[] = []
      for (const period of periods) {
        const row = runningCandle(listing, period, now)
        if (!row) continue
        const [time, openPrice, highestPrice, lowestPrice, closePrice, volume] = row
        const prices = { time, openPrice, highestPrice, lowestPrice, closePrice }
        all[period.name] = { ...prices, volume }
        each.push({ period: period.name, ...prices, amount: volume })
      }
      if (listing.market === 'spot') send(all)
      else send(...each)
    }

  return {
    /** Tells everybody who listens to a topic of the market's line. */
    publish: (market: Market, topic: string, body: unknown) => lines[market].publish(topic, body),
    /** Every trade from now on, the oldest first, until the returned function is called. */
    onTrades: (listing: Listing, listener: (trades: Trade[]) => void) => pulse(news(listing, listener)),
  }
}
