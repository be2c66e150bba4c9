/*
 * Tests the feed against a source whose answers and live candles are triggered by hand, so each
 * test sets the exact order of events. Requests, loaded lists and updates are recorded in minutes,
 * with the clock starting at minute 1000. The close price tells versions of the same candle apart.
 * Together the tests cover first and older loads, retries, gaps, closed candles and a wrong clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Candle } from './candles'
import { openFeed, type CandleSource } from './datafeed'
import { findInterval } from './intervals'

const minute = 60_000
const now = 1_000 * minute
const candle = (at: number, close = 1): Candle => ({
  timestamp: at * minute,
  open: 1,
  high: 1,
  low: 1,
  close,
  volume: 1,
})

beforeEach(() => void vi.useFakeTimers({ now }))
afterEach(() => vi.useRealTimers())

/** Times are in minutes. */
function setUp() {
  // Each promise stays open until the test calls respond, which makes it possible to let other
  // things happen during a request.
  const requests: { pair: string; from: number; to: number; respond: (candles?: Candle[]) => void }[] = []
  const live: { pair: string; onCandle: (candle: Candle) => void; onGap: () => void }[] = []
  // Moves the time of the source away from that of the phone.
  const clock = { leadMs: 0 }
  const source: CandleSource = {
    now: () => Date.now() + clock.leadMs,
    fetchHistory: ({ pair }, from, to) =>
      new Promise((respond) => requests.push({ pair, from: from / minute, to: to / minute, respond })),
    subscribe({ pair }, onCandle, onGap) {
      live.push({ pair, onCandle, onGap })
      return () => {}
    },
  }
  const updated: [time: number, close: number][] = []
  // First and older candles share this list, so their order of arrival can be checked too.
  const loaded: number[][] = []
  const record = (candles: Candle[]) => loaded.push(candles.map(({ timestamp }) => timestamp / minute))
  const listener = {
    onFirstCandles: record,
    onOlderCandles: record,
    onCandles(candles: Candle[]) {
      for (const { timestamp, close } of candles) updated.push([timestamp / minute, close])
    },
    isMoving: vi.fn(() => false),
    onSubscribed: vi.fn(),
    onFailed: vi.fn(),
    onOutdated: vi.fn(),
  }

  return {
    openTestFeed: (pair = 'BTC/USDT') =>
      openFeed({ pair, market: 'spot', interval: findInterval('1') }, source, listener),
    requests,
    clock,
    live,
    listener,
    updated,
    loaded,
    // By default long enough for one animation frame, which shows the pending live candles.
    pass: (time = 20) => vi.advanceTimersByTimeAsync(time),
    // Answers the newest request. Without arguments it sends an empty list, which means no candles
    // and not a failure.
    async respond(...candles: Candle[]) {
      requests.at(-1)?.respond(candles)
      await vi.advanceTimersByTimeAsync(20)
    },
  }
}

test('loads the newest candles first, and older ones on demand until there are none', async () => {
  const { openTestFeed, requests, respond, loaded } = setUp()
  const feed = openTestFeed()
  feed.fetchOlder() // ignored before the first candles
  // 300 candles of one minute before 1000 make 700, and one minute is added at the end to include
  // the candle that is still open.
  expect(requests).toMatchObject([{ from: 700, to: 1001 }])
  await respond(candle(998), candle(999))

  feed.fetchOlder()
  feed.fetchOlder() // ignored while older candles load
  // The oldest known candle is now 998, so the next 300 begin at 698.
  expect(requests.slice(1)).toMatchObject([{ from: 698 }])
  await respond(candle(997), candle(998)) // one is from outside the range
  feed.fetchOlder()
  // An empty answer ends the search for older candles, so the next call sends no fourth request.
  await respond()
  feed.fetchOlder()
  expect(requests).toHaveLength(3)
  expect(loaded).toEqual([[998, 999], [997]])
})

test('reports a failure and retries, at once after a refresh', async () => {
  const { openTestFeed, requests, respond, listener, pass } = setUp()
  const feed = openTestFeed()
  requests[0]?.respond(undefined)
  // The first retry waits 1000 ms: none after 900, and one after 200 more.
  await pass(900)
  expect([requests.length, listener.onFailed.mock.calls.length]).toEqual([1, 1])
  await pass(200)
  requests[1]?.respond(undefined)
  await pass()
  // The second wait would last 2000 ms; the refresh ends it right away.
  feed.refresh()
  await pass()
  expect(requests).toHaveLength(3)
  await respond(candle(999))
  expect(listener.onSubscribed).toHaveBeenCalledOnce()
})

test('ignores late candles of the previous pair', async () => {
  const { openTestFeed, requests, live, updated, loaded, pass } = setUp()
  openTestFeed().close()
  openTestFeed('ETH/USDT')
  // The answer belongs to the feed that is already closed, so it must not be loaded.
  requests[0]?.respond([candle(1)])
  requests[1]?.respond([candle(999)])
  await pass()
  // Unsubscribing does nothing in this source, so the closed feed still receives this candle. It
  // never got its first candles and therefore keeps it pending.
  live[0]?.onCandle(candle(999, 5))
  live[1]?.onCandle(candle(999, 6))
  await pass()
  expect(loaded).toEqual([[999]])
  expect(updated).toEqual([[999, 6]])
})

test('delays live candles until the first ones have loaded, and while the user moves the chart', async () => {
  const { openTestFeed, respond, live, updated, listener, pass } = setUp()
  openTestFeed()
  live[0]?.onCandle(candle(998, 2))
  live[0]?.onCandle(candle(999, 2))
  await respond(candle(998), candle(999))
  // 998 is older than the newest loaded candle and is dropped, while the live version of 999
  // replaces the loaded one.
  expect(updated).toEqual([[999, 2]])

  listener.isMoving.mockReturnValue(true)
  live[0]?.onCandle(candle(999, 3))
  // Has the same time as the candle waiting before it and takes its place, so the version with 3
  // is never shown.
  live[0]?.onCandle(candle(999, 4))
  live[0]?.onCandle(candle(1000, 5))
  await pass(500)
  expect(updated).toHaveLength(1)
  listener.isMoving.mockReturnValue(false)
  await pass()
  expect(updated.slice(1)).toEqual([
    [999, 4],
    [1000, 5],
  ])
})

test('loads missing candles after a gap before it shows live ones', async () => {
  const { openTestFeed, requests, respond, live, updated, pass } = setUp()
  openTestFeed()
  await respond(candle(999))

  // More than one candle after 999, so the feed first loads what lies between.
  live[0]?.onCandle(candle(1003, 9))
  await pass()
  expect(requests[1]).toMatchObject({ from: 999 })
  // Arrives during that request. Waiting live candles are added after the loaded ones, so 10 wins
  // over the 8 in the answer.
  live[0]?.onCandle(candle(1003, 10))
  await respond(candle(999, 5), candle(1000), candle(1001), candle(1002), candle(1003, 8))
  expect(updated).toEqual([
    [999, 5],
    [1000, 1],
    [1001, 1],
    [1002, 1],
    [1003, 10],
  ])

  // A reported gap starts a catch-up without a new live candle. It begins at 1003 again, because
  // that candle may have changed meanwhile.
  live[0]?.onGap()
  await respond(candle(1003, 11), candle(1004))
  expect(updated.slice(5)).toEqual([
    [1003, 11],
    [1004, 1],
  ])
})

test('loads a closed candle again, with a delay', async () => {
  const { openTestFeed, requests, respond, live, updated, pass } = setUp()
  openTestFeed()
  await respond(candle(999))
  // Directly follows 999, so there is no gap, but it shows that 999 has closed.
  live[0]?.onCandle(candle(1000, 2))
  await pass()
  expect(requests).toHaveLength(1) // otherwise all phones would send it at the same moment
  // The random delay is at most 4000 ms, so the request has been sent by now whatever its value.
  await pass(4000)
  expect(requests[1]).toMatchObject({ from: 999 })
  // The range ends just before the current candle, which still gets live versions.
  expect(requests[1]?.to).toBeLessThan(1000)
  // Just one such request runs at a time. When it is answered, the feed sees that 1000 has closed
  // too and starts the next one.
  live[0]?.onCandle(candle(1001, 3)) // another one closes meanwhile
  await pass()
  await respond(candle(999, 7))
  await pass(4000)
  expect(requests[2]).toMatchObject({ from: 1000 })
  await respond(candle(1000, 8))
  expect(updated).toEqual([
    [1000, 2],
    [1001, 3],
    [999, 7],
    [1000, 8],
  ])
})

test.each([
  ['hours behind', 300],
  ['hours ahead', -300],
])('shows the newest candles on a phone whose clock is %s', async (_, leadMinutes) => {
  const { openTestFeed, requests, respond, clock, loaded } = setUp()
  openTestFeed()
  // Set after the first request has left with the phone's time. The difference of 300 minutes
  // exceeds one candle, so the feed asks again with the corrected time.
  clock.leadMs = leadMinutes * minute // the response corrects the clock
  await respond()
  expect(requests[1]).toMatchObject({ from: 700 + leadMinutes, to: 1001 + leadMinutes })
  await respond(candle(999 + leadMinutes))
  // The answer to the first request isn't shown, or there would be an empty list before this one.
  expect(loaded).toEqual([[999 + leadMinutes]])
})

test('reports a feed as outdated when too many candles are missing', async () => {
  const { openTestFeed, respond, updated, listener } = setUp()
  const feed = openTestFeed()
  await respond(candle(999))
  feed.refresh()
  // More than the 100 candles that the feed adds at once, so it asks for a new feed and passes
  // none of them on.
  await respond(...Array.from({ length: 300 }, (_, minutes) => candle(999 + minutes)))
  expect(listener.onOutdated).toHaveBeenCalledOnce()
  expect(updated).toEqual([])
})
