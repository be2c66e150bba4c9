import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openChart, type ChartEvent } from './chart'
import type { Drawing, Scene } from './drawing'

beforeEach(() => void vi.useFakeTimers({ now: 1e12 }))
afterEach(() => void vi.useRealTimers())

vi.mock('./exchange', () => ({
  openExchange: () => ({
    now: () => Date.now(),
    // Answers with a single candle at the start of the requested period, so a finished first load
    // shows exactly one.
    async fetchHistory(_: unknown, from: number) {
      return [{ timestamp: from, open: 1, high: 3, low: 1, close: 2, volume: 5 }]
    },
    subscribe: () => () => {},
  }),
}))

async function openTestChart(clearsStudies = false) {
  const scene: Partial<Scene> = {}
  const events: ChartEvent[] = []
  const noop = () => {}
  const drawing: Drawing = {
    // The scene keeps the latest value of each property, however many updates set it.
    update: (change) => Object.assign(scene, change),
    showNewest: noop,
    addCandles: noop,
    resize: noop,
    isMoving: () => false,
    hold: noop,
    move: noop,
    release: noop,
    zoom: noop,
    showCrosshair: noop,
    hideCrosshair: noop,
  }
  const start = { pair: 'BTC/USDT', market: 'spot', priceScale: 2, interval: '60', address: '' } as const
  const locale = { theme: 1, timezone: '', language: '' }
  const chart = openChart(drawing, { ...start, ...locale, clearsStudies }, (event) => events.push(event))
  // Lets the promises of the first load settle, so the chart is returned with its candles in
  // place.
  await vi.advanceTimersByTimeAsync(20)
  // Empties the list, so each call returns just the events since the previous one.
  const takeEvents = () => events.splice(0)
  return { chart, scene, takeEvents }
}

test('removes the studies of a native page one by one, and the chart’s own only with all others', async () => {
  const { chart, takeEvents } = await openTestChart()
  takeEvents()
  // The second MACD is dropped because its key is in use, and the unknown key finds no study.
  // Neither takes effect in the lists below.
  for (const key of ['MA25', 'MACD', 'MACD', 'unknown']) chart.createStudy(key)
  // Volume stays: the chart added it without a key, so no key can remove it.
  for (const key of ['MACD', 'Volume']) chart.removeStudy(key)
  chart.getAllStudies()
  chart.getAllStudiesChartMap()
  chart.removeAllStudies()
  chart.getAllStudies()
  const ids = { own: 'study1', average: 'study2' }
  expect(takeEvents()).toEqual([
    {
      action: 'getAllStudies',
      list: [
        { id: ids.own, name: 'Volume' },
        { id: ids.average, name: 'Moving Average' },
      ],
    },
    { action: 'getAllStudiesChartMap', list: [{ id: ids.average, name: 'MA25' }] },
    { action: 'getAllStudies', list: [] },
  ])
})

test('removes the candles at once when the pair changes, and keeps them until those of a new interval have loaded', async () => {
  const { chart, scene, takeEvents } = await openTestChart()
  expect(takeEvents()).toEqual([{ waitingFor: 'pair' }, { action: 'subscriber' }])

  chart.showPair('BTC/USDT', 'spot', 3)
  // The same pair on the same market changes just the decimals, without an event or a reload.
  expect([takeEvents(), scene.decimals, scene.candles?.length]).toEqual([[], 3, 1])

  chart.showPair('BTC/USDT', 'contract', 1)
  // Checked before any timer runs: the old candles must be gone as soon as the call returns.
  expect([takeEvents(), scene.candles]).toEqual([[{ action: 'loading' }, { waitingFor: 'pair' }], []])
  await vi.advanceTimersByTimeAsync(20)
  expect([takeEvents(), scene.candles?.length]).toEqual([[{ action: 'subscriber' }], 1])

  chart.showInterval('1')
  // The old candle is still there while the new interval loads, in contrast to a change of the
  // pair.
  expect([takeEvents(), scene.candles?.length]).toEqual([[{ waitingFor: 'interval' }], 1])
  await vi.advanceTimersByTimeAsync(20)
  // The candle length changes together with the candles, not when the interval is chosen.
  expect([takeEvents(), scene.candleMs]).toEqual([[{ action: 'subscriber' }], 60_000])
})

test('removes its own study for a native page that clears studies', async () => {
  const { scene } = await openTestChart(true)
  expect(scene.studies).toEqual([])
})
