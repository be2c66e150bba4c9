/*
 * Pins down how the book is grouped, cut, padded and accumulated, and how amounts are written in
 * each unit.
 */
import { expect, test } from 'vitest'
import { createBookLevels, type BookOptions } from './bookLevels'

const options: BookOptions = { priceStep: '0.01', length: 3, unit: 2, shareNumber: 1 }
const levels = (...rows: [price: number, amount: number][]) =>
  rows.map(([price, amount]) => ({ price, amount }))

test('groups prices in steps, with the best prices in the middle', () => {
  // Both sides round down to the step: 65431 and 65437.5 join at 65,430 with 2 + 1 = 3. The bid at
  // 65390 is a fourth group, so it is cut and left out of the total, which is 3 + 1 + 1 = 5.
  const asks = levels([65429.9, 0.5], [65431, 2], [65437.5, 1])
  const bids = levels([65428, 3], [65419, 1], [65400, 1], [65390, 1])
  const book = createBookLevels({ asks, bids }, { ...options, priceStep: '10' })
  expect(book.asks).toEqual([
    undefined,
    { price: '65,430', amount: '3', depth: 3.5 / 5 },
    { price: '65,420', amount: '0.5', depth: 0.1 },
  ])
  expect(book.bids.map((level) => level?.price)).toEqual(['65,420', '65,410', '65,400'])
  expect(book.bids.at(-1)?.depth).toBe(1)
})

// At a price of 100, 0.5 coins are 0.5 / 0.01 = 50 contracts or 0.5 × 100 = 50 USDT. Surplus
// decimals are cut, not rounded.
test.each<[amount: number, Partial<BookOptions>, text: string]>([
  [0.5, { unit: 1, shareNumber: 0.01 }, '50'],
  [0.5, { unit: 3 }, '50'],
  [1200, {}, '1.2K'],
  [999.9999, {}, '999.999'],
  [1.123456, {}, '1.12345'],
  [1200, { coinScale: 4 }, '1.20K'],
  [12.5, { coinScale: 4 }, '12.5000'],
])('formats the amount %s with %o as %s', (amount, changes, text) => {
  const { bids } = createBookLevels({ asks: [], bids: levels([100, amount]) }, { ...options, ...changes })
  expect(bids[0]?.amount).toBe(text)
})
