import type { LatestTrade } from '@common/records/markets'
import { expect, test } from 'vitest'
import { joined, withNews } from './trades'

const at = (time: number): LatestTrade => ({ time, direction: 'BUY', price: 1, amount: 1 })
const times = (trades: readonly LatestTrade[]) => trades.map(({ time }) => time)

test('news come on top, the latest first, and push out the oldest', () => {
  expect(times(withNews([at(2), at(1)], [at(3), at(4), at(5)]))).toEqual([5, 4, 3, 2, 1])
  expect(
    withNews(
      Array.from({ length: 50 }, () => at(1)),
      [at(2)],
    ),
  ).toHaveLength(30)
})

test('what was heard while the list was on its way is neither lost nor told twice', () => {
  expect(times(joined([at(3), at(2)], [at(4), at(3), at(1)]))).toEqual([4, 3, 2])
})

test('what is delivered twice is listed once, but twins of one moment are two trades', () => {
  const [first, second] = [at(1), at(2)]
  expect(withNews(withNews([], [first, second, second]), [second, second])).toEqual([second, second, first])
  expect(joined([second, first], [second, first])).toEqual([second, first])
})
