import { expect, test } from 'vitest'
import { candlesOf, liveCandle, renewed, type Candle, type MarketType } from './candles'
import { intervalOf } from './intervals'

const hours = 3_600_000

test.each([
  ['60', 0],
  ['4H', 0],
  ['1D', 8],
  ['1W', 8],
  ['1M', 8],
])('a candle of %s stands %i hours later', (name, later) => {
  const [candle] = candlesOf([[24 * hours, 1, 4, 0.5, 2, 10]], intervalOf(name)) ?? []
  expect(candle).toEqual({
    timestamp: (24 + later) * hours,
    open: 1,
    high: 4,
    low: 0.5,
    close: 2,
    volume: 10,
  })
})

test('candles whose figures are texts are the same', () => {
  const row = [24 * hours, 1, 4, 0.5, 2, 10]
  expect(candlesOf([row.map(String)], intervalOf('1D'))).toEqual(candlesOf([row], intervalOf('1D')))
})

test.each([
  ['no list: there are none', null, []],
  ['a refusal: nobody knows', { code: 500, msg: 'busy' }, undefined],
])('an answer that is %s', (_, answer, candles) => {
  expect(candlesOf(answer, intervalOf('1'))).toEqual(candles)
})

const prices = { openPrice: 1, highestPrice: 4, lowestPrice: 0.5, closePrice: 2 }
const contract = (period: string) => ({ period, time: 1_700_000_000_000, ...prices, amount: 10 })
const spot = (period: string, time: number | string = 1_700_000_000_000) => ({
  '5min': { time: 1, ...prices, volume: 7 },
  [period]: { time, ...prices, volume: 10 },
})

test.each<[interval: string, market: MarketType, message: object]>([
  ['15', 'contract', contract('15min')],
  ['60', 'contract', contract('1hour')],
  ['60', 'spot', spot('60min')],
  ['4H', 'contract', contract('4hour')],
  ['4H', 'spot', spot('240min')],
  ['60', 'spot', spot('1hour', new Date(1_700_000_000_000).toISOString())],
])('a live candle of %s on the %s market is understood: %j', (interval, market, message) => {
  const series = { pair: 'BTC/USDT', market, interval: intervalOf(interval) }
  expect(liveCandle(JSON.stringify(message), series)).toEqual({
    timestamp: 1_700_000_000_000,
    open: 1,
    high: 4,
    low: 0.5,
    close: 2,
    volume: 10,
  })
})

test.each<[market: MarketType, message: string]>([
  ['contract', JSON.stringify(contract('1min'))],
  ['spot', JSON.stringify(spot('1min'))],
  ['spot', 'null'],
  ['contract', '<html>'],
])('a %s message without the candle on show changes nothing: %s', (market, message) => {
  expect(liveCandle(message, { pair: 'BTC/USDT', market, interval: intervalOf('15') })).toBeUndefined()
})

test('candles that were told late stand between the others', () => {
  const at = (...times: number[]) => times.map((timestamp) => ({ timestamp }) as Candle)
  expect(renewed(at(1, 2, 5), at(2, 3, 4))).toEqual(at(1, 2, 3, 4, 5))
})
