/*
 * Checks how the order book is grouped by price steps and how its prices and amounts are
 * formatted.
 */
import { expect, test } from 'vitest'
import { deepData, dotColumns, formatAmount, formatDot } from './orderBook'

test.each([
  [2, ['0.01', '0.1', '1', '10', '100']],
  [0, ['1', '10', '100', '1000', '10000']],
])('%i decimals offer the price steps %j', (priceScale, steps) => {
  expect(dotColumns(priceScale)).toEqual(steps)
})

test.each([
  [65_437.8, '10', '65,430'],
  [1.2689, '0.01', '1.26'],
  [1.26, '0.1', '1.2'],
  [1.2, '0.001', '1.200'],
  [0.0000008364, '0.0000000001', '0.0000008364'],
])('rounds %d in steps of %s to %s', (price, priceStep, step) => {
  // Steps above 0.1 divide and truncate: 65,437.8 / 10 gives 6543, hence 65,430. Smaller ones set
  // the number of decimals: '0.001' has five characters, two of them before the decimals, which
  // leaves three.
  expect(formatDot(price, priceStep)).toBe(step)
})

const row = (price: number, amount: number) => ({ price, amount })

test('accepts amounts given as text', () => {
  const texts = JSON.parse('[{"price":"2","amount":"0.1"},{"price":"1","amount":"0.3"}]')
  // Without conversion to numbers, adding would join the texts. 0.1 of 0.4 is 25%, and 0.3 is 75%.
  expect(deepData({ bids: texts, asks: [] }, '1').map(({ buyPercent }) => buyPercent)).toEqual([25, 75])
})

test('adds up the orders of a step and keeps the length of the book', () => {
  const book = {
    bids: [row(65_439, 0.1), row(65_432.5, 0.2), row(65_429, 0.3)],
    asks: [row(65_441, 1.2)],
  }
  // Both sides share one scale, the larger total: bids add up to 0.6 and asks to 1.2, so 0.3 is
  // 25%.
  expect(deepData(book, '10')).toEqual([
    {
      buyPrice: '65,430',
      buyAmount: 0.3, // not 0.30000000000000004
      buyPercent: 25,
      sellPrice: '65,440',
      sellAmount: 1.2,
      sellPercent: 100,
    },
    { buyPrice: '65,420', buyAmount: 0.3, buyPercent: 25, sellPercent: 0 },
    { buyPercent: 0, sellPercent: 0 },
  ])
})

test.each([
  [0.246813, 'spot', '0.2468'],
  [2.5, 'spot', '2.5000'],
  [0.246813, 'contract', '0.24681'],
  [2.5, undefined, '2.5'],
  [25.12345, 'contract', '25.123'],
  [12_345.678, 'spot', '12.34K'],
  [12_345.678, 'contract', '12.34K'],
])('formats the amount %d for %s as %s', (amount, type, text) => {
  expect(formatAmount(amount, 4, type)).toBe(text)
})
