/*
 * Checks with fake timers that no last price is lost in the throttle.
 */
import type { Ticker } from '@common/records/markets'
import { expect, onTestFinished, test, vi } from 'vitest'
import { latestTickers } from './latestTickers'

test('delivers the last price of a pair even when no other ticker follows', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const delivered: string[] = []
  const addTicker = latestTickers((tickers) =>
    delivered.push(tickers.map(({ symbol, close }) => `${symbol}${close}`).join(' ')),
  )
  for (const [symbol, close] of [
    ['A', 1],
    ['A', 2],
    ['B', 1],
    ['A', 3],
  ])
    addTicker({ symbol, close } as Ticker)
  // The first ticker goes out at once, the other three wait for the timer.
  expect(delivered).toEqual(['A1'])
  vi.advanceTimersByTime(5000)
  // A3 stands before B1 because a Map keeps a key's place when its value is replaced.
  expect(delivered).toEqual(['A1', 'A3 B1'])
})
