import type { DataLoaderGetBarsParams, KLineData } from 'klinecharts'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Series } from './candles'
import { createDatafeed, type CandleSource } from './datafeed'
import { intervalOf } from './intervals'

const minute = 60_000
const now = 1_000 * minute
const candle = (at: number, close = 1): KLineData => ({
  timestamp: at * minute,
  open: 1,
  high: 1,
  low: 1,
  close,
})

beforeEach(() => void vi.useFakeTimers({ now }))
afterEach(() => vi.useRealTimers())

/** A feed with its back end and its chart in the hands of a test; times are in minutes. */
function stand() {
  const series: Series = { pair: 'BTC/USDT', market: 'spot', interval: intervalOf('1') }
  const asked: { pair: string; from: number; to: number; answer: (candles?: KLineData[]) => void }[] = []
  const live: { pair: string; hear: (candle: KLineData) => void; missed: () => void }[] = []
  const source: CandleSource = {
    history: ({ pair }, from, to) =>
      new Promise((answer) => asked.push({ pair, from: from / minute, to: to / minute, answer })),
    live({ pair }, hear, missed) {
      live.push({ pair, hear, missed })
      return () => {}
    },
  }
  const listener = {
    isMoving: vi.fn(() => false),
    subscribed: vi.fn(),
    failed: vi.fn(),
    outdated: vi.fn(),
  }
  const feed = createDatafeed(source, () => ({ ...series }), listener)
  const symbol = { ticker: 'BTC/USDT', pricePrecision: 2, volumePrecision: 4 }
  const period = series.interval
  const drawn: [time: number, close: number][] = []
  const taken: { times: number[]; hasMore: unknown }[] = []

  /** As the chart does: it listens once it has its first candles. */
  function ask(type: DataLoaderGetBarsParams['type']) {
    const callback: DataLoaderGetBarsParams['callback'] = (candles, more) => {
      taken.push({ times: candles.map(({ timestamp }) => timestamp / minute), hasMore: more })
      if (type !== 'init') return
      const draw = ({ timestamp, close }: KLineData) => drawn.push([timestamp / minute, close])
      feed.subscribeBar?.({ symbol, period, callback: draw })
    }
    void feed.getBars({ type, timestamp: null, symbol, period, callback })
  }

  return {
    series,
    feed,
    asked,
    live,
    listener,
    drawn,
    taken,
    ask,
    /** Lets answers arrive and one frame pass. */
    pass: (time = 20) => vi.advanceTimersByTimeAsync(time),
    async answer(...candles: KLineData[]) {
      asked.at(-1)?.answer(candles)
      await vi.advanceTimersByTimeAsync(20)
    },
  }
}

test('the last candles come first, older ones on the way back, until there are none', async () => {
  const { ask, asked, answer, taken } = stand()
  ask('init')
  expect(asked[0]).toMatchObject({ from: 700, to: 1001 })
  await answer(candle(998), candle(999))

  ask('forward')
  expect(asked[1]).toMatchObject({ from: 698 })
  await answer(candle(997), candle(998)) // the exchange is not exact about the end
  ask('forward')
  await answer()
  expect(taken).toEqual([
    { times: [998, 999], hasMore: { forward: true } },
    { times: [997], hasMore: { forward: true } },
    { times: [], hasMore: { forward: false } },
  ])
})

test('older candles that were fetched ahead are not fetched again', async () => {
  const { feed, ask, asked, answer, taken } = stand()
  feed.fetchOlder() // not before there are any
  ask('init')
  await answer(candle(999))
  feed.fetchOlder()
  feed.fetchOlder()
  await answer(candle(998))
  ask('forward')
  await answer()
  expect(asked).toHaveLength(2)
  expect(taken.at(-1)?.times).toEqual([998])
})

test('candles that can not be had are reported and asked for again, at once when somebody hurries', async () => {
  const { feed, ask, asked, answer, listener, pass } = stand()
  ask('init')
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
  const { series, ask, asked, live, drawn, taken, pass } = stand()
  ask('init')
  series.pair = 'ETH/USDT'
  ask('init')
  asked[0]?.answer([candle(1)])
  asked[1]?.answer([candle(999)])
  await pass()
  live[0]?.hear(candle(999, 5))
  live[1]?.hear(candle(999, 6))
  await pass()
  expect(taken.map(({ times }) => times)).toEqual([[999]])
  expect(drawn).toEqual([[999, 6]])
})

test('live candles wait for the first ones, and while the chart is moved', async () => {
  const { ask, answer, live, drawn, listener, pass } = stand()
  ask('init')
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
  const { ask, asked, answer, live, drawn, pass } = stand()
  ask('init')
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
    [1003, 8],
    [1003, 10],
  ])

  live[0]?.missed()
  await answer(candle(1003, 11), candle(1004))
  expect(drawn.slice(6)).toEqual([
    [1003, 11],
    [1004, 1],
  ])
})

test('after a long night the chart starts afresh', async () => {
  const { feed, ask, answer, drawn, listener } = stand()
  ask('init')
  await answer(candle(999))
  feed.refresh()
  await answer(...Array.from({ length: 300 }, (_, minutes) => candle(999 + minutes)))
  expect(listener.outdated).toHaveBeenCalledOnce()
  expect(drawn).toEqual([])
})
