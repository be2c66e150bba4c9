import type { Ticker } from '@common/records/markets'
import { expect, onTestFinished, test, vi } from 'vitest'
import { latestTickers } from './latestTickers'

test('the last price of a quiet pair is told although no other one follows', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const told: string[] = []
  const take = latestTickers((tickers) =>
    told.push(tickers.map(({ symbol, close }) => `${symbol}${close}`).join(' ')),
  )
  for (const [symbol, close] of [
    ['A', 1],
    ['A', 2],
    ['B', 1],
    ['A', 3],
  ])
    take({ symbol, close } as Ticker)
  expect(told).toEqual(['A1'])
  vi.advanceTimersByTime(5000)
  expect(told).toEqual(['A1', 'A3 B1'])
})
