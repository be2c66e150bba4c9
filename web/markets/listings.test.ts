/*
 * Checks how announced coins get their opening time and how they are joined to the ranking, with
 * clocks and open coins supplied by the tests.
 */
import type { RankItem } from '@common/records/markets'
import { expect, onTestFinished, test, vi } from 'vitest'
import { withOpeningTimes, listingRows, msUntilOpening } from './listings'

const coin = { unit: 'NEW', name: 'New', onlineTime: 5000 }

test('calculates the opening from the clock of the exchange', () => {
  // The coin opens 5000 - 2000 = 3000 ms after the response, so 900,000 becomes 903,000 on the
  // local clock.
  expect(withOpeningTimes({ newCoinList: [coin], currentTime: 2000 }, 900_000)[0]?.opensAt).toBe(903_000)
  expect(withOpeningTimes({ currentTime: 2000 })).toEqual([])
})

test('shows a countdown only for coins that are not open yet', () => {
  const ranking = Array.from({ length: 25 }, (_, index) => ({ symbol: `C${index}` }) as RankItem)
  // C1 counts as open and C24 lies beyond the 20 rows, which leaves C0 with a countdown.
  const announcements = ['C0', 'C1', 'C24'].map((unit) => ({ unit, name: unit, onlineTime: 0, opensAt: 0 }))
  const rows = listingRows(ranking, announcements, ({ unit }) => unit === 'C1')
  expect(rows).toHaveLength(20)
  expect(rows.filter(({ opening }) => opening).map(({ symbol }) => symbol)).toEqual(['C0'])
})

test('continues a countdown after a correction of the clock', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const [opening] = withOpeningTimes({ newCoinList: [coin], currentTime: 2000 })
  // The wall clock goes back an hour, yet the remaining 3000 ms must not change.
  vi.setSystemTime(Date.now() - 3_600_000)
  expect(opening && msUntilOpening(opening)).toBe(3000)
})
