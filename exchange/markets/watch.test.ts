import type { LatestTrade } from '@common/records/markets'
import { expect, test } from 'vitest'
import { marketsForTests } from './testing'

test.each(['BTC/USDT', 'ELON/USDT', 'USDC/USDT'] as const)(
  'reports every trade of %s beyond the given prices, on time',
  (pair) => {
    const { clock, markets } = marketsForTests()
    const last = markets.lastPrice('spot', pair) ?? 0
    for (const [low, high] of [
      [last * 0.9995, last * 1.0003],
      [0, last],
      [last, Infinity],
    ] as const) {
      const all: LatestTrade[] = []
      const reported: LatestTrade[] = []
      const leave = markets.onTrade('spot', pair, (trade) => all.push(trade))
      const watch = markets.watch('spot', pair, (trade) => {
        expect(trade.time).toBe(clock.now())
        reported.push(trade)
        watch(low, high)
      })
      watch(low, high)
      clock.advance(3 * 60_000)
      leave()
      watch()
      expect(reported).toEqual(all.filter(({ price }) => price <= low || price >= high))
    }
  },
)

test('reports only trades after the call', () => {
  const { clock, markets } = marketsForTests()
  const prices: number[] = []
  markets.onTrade('spot', 'BTC/USDT', ({ price }) => prices.push(price))
  const reported: number[] = []
  const watch = markets.watch('spot', 'BTC/USDT', ({ time }) => reported.push(time))
  watch(1)
  clock.advance(10 * 60_000)
  const calledAt = clock.now()
  watch(Math.min(...prices) + 0.01)
  clock.advance(24 * 60 * 60_000)
  expect(reported.filter((time) => time <= calledAt)).toEqual([])
  expect(reported.length).toBeLessThanOrEqual(1)
})
