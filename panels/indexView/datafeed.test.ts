import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Candle } from './candles'
import { openFeed, type CandleSource } from './datafeed'
import { intervalOf } from './intervals'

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

/** A feed with its back end and its chart in the hands of a test; times are in minutes. */
function stand() {
  const asked: { pair: string; from: number; to: number; answer: (candles?: Candle[]) => void }[] = []
  const live: { pair: string; hear: (candle: Candle) => void; missed: () => void }[] = []
  const clock = { lead: 0 }
  const source: CandleSource = {
    now: () => Date.now() + clock.lead,
    history: ({ pair }, from, to) =>
      new Promise((answer) => asked.push({ pair, from: from / minute, to: to / minute, answer })),
    live({ pair }, hear, missed) {
      live.push({ pair, hear, missed })
      return () => {}
    },
  }
  const drawn: [time: number, close: number][] = []
  const taken: number[][] = []
  const take = (candles: Candle[]) => taken.push(candles.map(({ timestamp }) => timestamp / minute))
  const listener = {
    begin: take,
    prepend: take,
    update(candles: Candle[]) {
      for (const { timestamp, close } of candles) drawn.push([timestamp / minute, close])
    },
    isMoving: vi.fn(() => false),
    subscribed: vi.fn(),
    failed: vi.fn(),
    outdated: vi.fn(),
  }

  return {
    follow: (pair = 'BTC/USDT') =>
      openFeed({ pair, market: 'spot', interval: intervalOf('1') }, source, listener),
    asked,
    clock,
    live,
    listener,
    drawn,
    taken,
    /** Lets answers arrive and one frame pass. */
    pass: (time = 20) => vi.advanceTimersByTimeAsync(time),
    async answer(...candles: Candle[]) {
      asked.at(-1)?.answer(candles)
      await vi.advanceTimersByTimeAsync(20)
    },
  }
}

test('the last candles come first, older ones when they are wanted, until there are none', async () => {
  const { follow, asked, answer, taken } = stand()
  const feed = follow()
  feed.fetchOlder() // not before there are any
  expect(asked).toMatchObject([{ from: 700, to: 1001 }])
  await answer(candle(998), candle(999))

  feed.fetchOlder()
  feed.fetchOlder() // they are on their way
  expect(asked.slice(1)).toMatchObject([{ from: 698 }])
  await answer(candle(997), candle(998)) // the exchange is not exact about the end
  feed.fetchOlder()
  await answer()
  feed.fetchOlder()
  expect(asked).toHaveLength(3)
  expect(taken).toEqual([[998, 999], [997]])
})

test('candles that can not be had are reported and asked for again, at once when somebody hurries', async () => {
  const { follow, asked, answer, listener, pass } = stand()
  const feed = follow()
  asked[0]?.answer(undefined)
  await pass(900)
  expect([asked.length, listener.failed.mock.calls.length]).toEqual([1, 1])
  await pass(200)
  asked[1]?.answer(undefined)
  await pass()
  feed.refresh()
  await pass()
  expect(asked).toHaveLength(3)
  await answer(candle(999))
  expect(listener.subscribed).toHaveBeenCalledOnce()
})

test('late candles of one pair never reach the chart of the next', async () => {
  const { follow, asked, live, drawn, taken, pass } = stand()
  follow().end()
  follow('ETH/USDT')
  asked[0]?.answer([candle(1)])
  asked[1]?.answer([candle(999)])
  await pass()
  live[0]?.hear(candle(999, 5))
  live[1]?.hear(candle(999, 6))
  await pass()
  expect(taken).toEqual([[999]])
  expect(drawn).toEqual([[999, 6]])
})

test('live candles wait for the first ones, and while the chart is moved', async () => {
  const { follow, answer, live, drawn, listener, pass } = stand()
  follow()
  live[0]?.hear(candle(998, 2))
  live[0]?.hear(candle(999, 2))
  await answer(candle(998), candle(999))
  expect(drawn).toEqual([[999, 2]])

  listener.isMoving.mockReturnValue(true)
  live[0]?.hear(candle(999, 3))
  live[0]?.hear(candle(999, 4))
  live[0]?.hear(candle(1000, 5))
  await pass(500)
  expect(drawn).toHaveLength(1)
  listener.isMoving.mockReturnValue(false)
  await pass()
  expect(drawn.slice(1)).toEqual([
    [999, 4],
    [1000, 5],
  ])
})

test('what nobody heard, in a sleep or while the line was down, is fetched before the live candles go on', async () => {
  const { follow, asked, answer, live, drawn, pass } = stand()
  follow()
  await answer(candle(999))

  live[0]?.hear(candle(1003, 9))
  await pass()
  expect(asked[1]).toMatchObject({ from: 999 })
  live[0]?.hear(candle(1003, 10))
  await answer(candle(999, 5), candle(1000), candle(1001), candle(1002), candle(1003, 8))
  expect(drawn).toEqual([
    [999, 5],
    [1000, 1],
    [1001, 1],
    [1002, 1],
    [1003, 10],
  ])

  live[0]?.missed()
  await answer(candle(1003, 11), candle(1004))
  expect(drawn.slice(5)).toEqual([
    [1003, 11],
    [1004, 1],
  ])
})

test('a candle that has ended is asked for once more, since its last trades may never have been told', async () => {
  const { follow, asked, answer, live, drawn, pass } = stand()
  follow()
  await answer(candle(999))
  live[0]?.hear(candle(1000, 2))
  await pass()
  expect(asked).toHaveLength(1) // all phones would ask at the same moment
  await pass(4000)
  expect(asked[1]).toMatchObject({ from: 999 })
  expect(asked[1]?.to).toBeLessThan(1000)
  live[0]?.hear(candle(1001, 3)) // another one ends meanwhile
  await pass()
  await answer(candle(999, 7))
  await pass(4000)
  expect(asked[2]).toMatchObject({ from: 1000 })
  await answer(candle(1000, 8))
  expect(drawn).toEqual([
    [1000, 2],
    [1001, 3],
    [999, 7],
    [1000, 8],
  ])
})

test.each([
  ['hours behind', 300],
  ['hours ahead', -300],
])('a phone that is %s shows the candles of the exchange', async (_, lead) => {
  const { follow, asked, answer, clock, taken } = stand()
  follow()
  clock.lead = lead * minute // the answer tells
  await answer()
  expect(asked[1]).toMatchObject({ from: 700 + lead, to: 1001 + lead })
  await answer(candle(999 + lead))
  expect(taken).toEqual([[999 + lead]])
})

test('after a long night the chart starts afresh', async () => {
  const { follow, answer, drawn, listener } = stand()
  const feed = follow()
  await answer(candle(999))
  feed.refresh()
  await answer(...Array.from({ length: 300 }, (_, minutes) => candle(999 + minutes)))
  expect(listener.outdated).toHaveBeenCalledOnce()
  expect(drawn).toEqual([])
})
