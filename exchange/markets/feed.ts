/*
 * Produces the live messages of both markets: tickers, trades, order books and candles. When a
 * topic needs data, follow picks the job that belongs to its name and hands it to one shared
 * timer; the function it returns ends that job again. At each step a job works out from the clock
 * what has become due and publishes it under its topic. Jobs keep their progress in their own
 * closures, so a topic that is followed anew starts afresh. Other code can publish messages of its
 * own or listen to trades without any topic.
 */
import { topics as names } from '@common/backend/markets'
import type { Market, Ticker } from '@common/records/markets'
import type { Clock } from '../core/clock'
import type { ExchangeContext } from '../core/context'
import type { Board } from './board'
import { publicBook } from './book'
import { periods, runningCandle } from './candles'
import type { Listing } from './listings'
import { isOpen, tradeRecord } from './quotes'
import type { Trade } from './tape'
import { createTopics } from './topics'

/** Short steps spread thousands of tickers evenly over each second. */
const stepMs = 50
/**
 * 1,000 / 50 is 20 steps. The result must stay a whole number, because the candles are sent when
 * the step count is divisible by it.
 */
const stepsPerCandle = 1_000 / stepMs

type Job = (now: number, steps: number) => void
type Send = (...bodies: unknown[]) => void

/** The timer stops while there are no jobs. */
function createTicker(clock: Clock) {
  const jobs = new Set<Job>()
  let stop: (() => void) | undefined
  let steps = 0
  return (job: Job) => {
    jobs.add(job)
    // Only the first job starts the timer; later ones join it. The time is read once for each
    // step, so all jobs of a step see the same moment.
    stop ??= clock.every(stepMs, () => {
      const now = clock.now()
      // The count goes on after a pause of the timer instead of starting at zero again.
      steps++
      for (const job of jobs) job(now, steps)
    })
    return () => {
      jobs.delete(job)
      if (jobs.size) return
      stop?.()
      // Clearing the variable is what lets the next job start a new timer. If the old function
      // stayed here, ??= would skip the start and no job would run any more.
      stop = undefined
    }
  }
}

export interface FeedRates {
  /** Over both markets. By default one for each pair. */
  tickersPerSecond?: number
  /** For each subscribed pair, alternating between both sides of the book. */
  bookChangesPerSecond?: number
}

/** Each topic runs only while it has listeners. */
export function createFeed(
  context: ExchangeContext,
  board: Board,
  { tickersPerSecond, bookChangesPerSecond = 4 }: FeedRates = {},
) {
  const { clock } = context
  const everyStep = createTicker(clock)
  const topics = {
    spot: createTopics(context, '/market/market-ws', (topic) => follow('spot', topic)),
    contract: createTopics(context, '/swap/swap-ws', (topic) => follow('contract', topic)),
  }

  // Returns the function that ends the job, or undefined for a topic without generated data. Such
  // a topic can still carry messages given to publish.
  function follow(market: Market, topic: string): (() => void) | undefined {
    const segment = market === 'spot' ? 'market' : 'swap'
    const send: Send = (...bodies) => topics[market].publish(topic, ...bodies)
    if (topic === names.thumb(segment)) return everyStep(tickers(market, send))

    const candlesOf = market === 'spot' ? names.spotCandles : names.contractCandle
    // An empty pair turns each topic name into the prefix that its topics share. What follows the
    // prefix is the pair, such as ETH/USDT in /topic/swap/trade/ETH/USDT. A pair that the board
    // doesn't know starts no job.
    const jobs = {
      [names.tradePlate(segment, '')]: book,
      [names.trade(segment, '')]: trades,
      [candlesOf('')]: candles,
    }
    for (const [start, job] of Object.entries(jobs)) {
      const listing = topic.startsWith(start) && board.find(market, topic.slice(start.length))
      if (listing) return everyStep(job(listing, send))
    }
    return undefined
  }

  function tickers(market: Market, send: Send): Job {
    const total = board.listed('spot').length + board.listed('contract').length
    // The share of one pair in tickers per millisecond. With 500 tickers a second over 1,000 pairs
    // it is 0.0005, so a market with 400 of them gets 0.0005 × 50 × 400 = 10 tickers at each step.
    const pace = (tickersPerSecond ?? total) / total / 1_000
    let before = clock.now()
    let due = 0
    let turn = 0
    return (now) => {
      const listed = board.listed(market)
      // Fractions carry over to the next step, so the rate holds on average: 2.5 due sends two and
      // keeps 0.5. The cap of one full round prevents a burst of repeated tickers after a long
      // gap.
      due = Math.min(listed.length, due + (now - before) * pace * listed.length)
      before = now
      const tickers: Ticker[] = []
      for (; due >= 1; due--) {
        // The turn runs on across steps, so each step continues where the last one stopped. The
        // list is read anew every time, which lets changes to it take effect while the job runs.
        const listing = listed[turn++ % listed.length]
        if (listing) tickers.push(board.thumb(listing))
      }
      send(...tickers)
    }
  }

  function book(listing: Listing, send: Send): Job {
    let before = clock.now()
    let due = 0
    let turn = 0
    return (now) => {
      // Four changes a second add 0.2 at each step of 50 ms, so every fifth step sends one side.
      // After a gap, no more than one second's worth is made up for.
      due = Math.min(bookChangesPerSecond, due + ((now - before) * bookChangesPerSecond) / 1_000)
      before = now
      // The time was already moved on above, so the hours in which a pair is closed don't pile up
      // as one long interval when it opens.
      if (due < 1 || !isOpen(listing, now)) return
      const { bid, ask } = publicBook(listing, now)
      for (; due >= 1; due--) send(turn++ % 2 ? { direction: 'SELL', ...ask } : { direction: 'BUY', ...bid })
    }
  }

  function reportTrades(listing: Listing, onTrades: (trades: Trade[]) => void, max = Infinity): Job {
    const { tape } = listing
    // Starts at the newest slot, so that only later trades are reported. If the tape has not begun
    // yet, it starts just before the first slot, and the first trade is not missed.
    let reportedSlot = Math.max(tape.latestSlot(clock.now()), tape.firstSlot - 1)
    return (now) => {
      const latest = tape.latestSlot(now)
      if (latest <= reportedSlot) return
      // Keeps the newest trades if more than max are waiting. With slot 100 reported, slot 180 the
      // latest and a max of 50, it starts at 131 and reports 131 to 180; slots 101 to 130 are
      // passed over for good.
      const first = Math.max(reportedSlot + 1, latest + 1 - max)
      reportedSlot = latest
      onTrades(Array.from({ length: latest + 1 - first }, (_, place) => tape.trade(first + place)))
    }
  }

  // Topics get at most 50 trades in one message. Listeners added through onTrades have no such
  // limit and receive each trade in order.
  const trades = (listing: Listing, send: Send): Job =>
    reportTrades(listing, (newTrades) => send(newTrades.map((trade) => tradeRecord(listing, trade))), 50)

  const candles =
    (listing: Listing, send: Send): Job =>
    (now, steps) => {
      // Of the 20 steps in a second, only one gets past this line, and only while the pair is
      // open.
      if (steps % stepsPerCandle || !isOpen(listing, now)) return
      const byPeriod: Record<string, object> = {}
      const candles: object[] = []
      for (const period of periods) {
        const row = runningCandle(listing, period, now)
        // A period without a candle is left out of both forms, so clients can't count on a fixed
        // number of entries.
        if (!row) continue
        const [time, openPrice, highestPrice, lowestPrice, closePrice, volume] = row
        const prices = { time, openPrice, highestPrice, lowestPrice, closePrice }
        byPeriod[period.name] = { ...prices, volume }
        candles.push({ period: period.name, ...prices, amount: volume })
      }
      // The two markets differ in form: spot sends one object keyed by period name, with the
      // quantity as volume, while contract sends a body for each period, with the quantity as
      // amount.
      if (listing.market === 'spot') send(byPeriod)
      else send(...candles)
    }

  return {
    publish: (market: Market, topic: string, body: unknown) => topics[market].publish(topic, body),
    // Runs on the same timer as the topics, whether or not any client is connected. The caller
    // gets the function that ends it, and until that is called, the timer keeps going.
    onTrades: (listing: Listing, listener: (trades: Trade[]) => void) =>
      everyStep(reportTrades(listing, listener)),
  }
}
