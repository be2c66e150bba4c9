import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openChart, type News } from './chart'
import type { Drawing, Scene } from './drawing'

beforeEach(() => void vi.useFakeTimers({ now: 1e12 }))
afterEach(() => void vi.useRealTimers())

vi.mock('./exchange', () => ({
  openExchange: () => ({
    now: () => Date.now(),
    async history(_: unknown, from: number) {
      return [{ timestamp: from, open: 1, high: 3, low: 1, close: 2, volume: 5 }]
    },
    live: () => () => {},
  }),
}))

/** A chart whose drawing only remembers what it was shown. */
async function open(clearsStudies = false) {
  const scene: Partial<Scene> = {}
  const news: News[] = []
  const nothing = () => {}
  const drawing: Drawing = {
    show: (change) => Object.assign(scene, change),
    restart: nothing,
    grow: nothing,
    resize: nothing,
    isMoving: () => false,
    hold: nothing,
    move: nothing,
    release: nothing,
    zoom: nothing,
    point: nothing,
    leave: nothing,
  }
  const start = { pair: 'BTC/USDT', market: 'spot', priceScale: 2, interval: '60', address: '' } as const
  const place = { theme: 1, timezone: '', language: '' }
  const chart = openChart(drawing, { ...start, ...place, clearsStudies }, (each) => news.push(each))
  await vi.advanceTimersByTimeAsync(20)
  /** What it says from now on. */
  const hear = () => news.splice(0)
  return { chart, scene, hear }
}

test('studies that a native page has asked for go one by one, the chart’s own only with all others', async () => {
  const { chart, hear } = await open()
  hear()
  for (const key of ['MA25', 'MACD', 'MACD', 'unknown']) chart.createStudy(key)
  for (const key of ['MACD', 'Volume']) chart.removeStudy(key)
  chart.getAllStudies()
  chart.getAllStudiesChartMap()
  chart.removeAllStudies()
  chart.getAllStudies()
  const ids = { own: 'study1', average: 'study2' }
  expect(hear()).toEqual([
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

test('candles never stand under another pair, and a new interval keeps the old ones until its own are there', async () => {
  const { chart, scene, hear } = await open()
  expect(hear()).toEqual([{ waitsFor: 'pair' }, { action: 'subscriber' }])

  chart.showPair('BTC/USDT', 'spot', 3)
  expect([hear(), scene.decimals, scene.candles?.length]).toEqual([[], 3, 1])

  chart.showPair('BTC/USDT', 'contract', 1)
  expect([hear(), scene.candles]).toEqual([[{ action: 'loading' }, { waitsFor: 'pair' }], []])
  await vi.advanceTimersByTimeAsync(20)
  expect([hear(), scene.candles?.length]).toEqual([[{ action: 'subscriber' }], 1])

  chart.showInterval('1')
  expect([hear(), scene.candles?.length]).toEqual([[{ waitsFor: 'interval' }], 1])
  await vi.advanceTimersByTimeAsync(20)
  expect([hear(), scene.length]).toEqual([[{ action: 'subscriber' }], 60_000])
})

test('a native page that wants no studies gets none', async () => {
  const { scene } = await open(true)
  expect(scene.studies).toEqual([])
})
