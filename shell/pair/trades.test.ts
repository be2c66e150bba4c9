/*
 * Checks how live trades join the list: latest first, limited in number, and without repeats of
 * trades already listed.
 */
import type { LatestTrade } from '@common/records/markets'
import { expect, test } from 'vitest'
import { mergeTrades, prependTrades } from './trades'

const at = (time: number): LatestTrade => ({ time, direction: 'BUY', price: 1, amount: 1 })
const times = (trades: readonly LatestTrade[]) => trades.map(({ time }) => time)

test('prepends new trades, latest first, and drops the oldest', () => {
  expect(times(prependTrades([at(2), at(1)], [at(3), at(4), at(5)]))).toEqual([5, 4, 3, 2, 1])
  expect(
    prependTrades(
      Array.from({ length: 50 }, () => at(1)),
      [at(2)],
    ),
  ).toHaveLength(30)
})

test('merges trades received while the list was loading, without duplicates', () => {
  // Only trades at or after the loaded list's latest time, 3, are considered, which drops 1; the 3
  // is listed already.
  expect(times(mergeTrades([at(3), at(2)], [at(4), at(3), at(1)]))).toEqual([4, 3, 2])
})

test('ignores trades delivered twice, but keeps identical trades of one message', () => {
  const [first, second] = [at(1), at(2)]
  // The first message lists `second` twice, so both copies in the next message are used up by that
  // count and nothing is added.
  expect(prependTrades(prependTrades([], [first, second, second]), [second, second])).toEqual([
    second,
    second,
    first,
  ])
  expect(mergeTrades([second, first], [second, first])).toEqual([second, first])
})
