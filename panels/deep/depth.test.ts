import { expect, test } from 'vitest'
import { depthOf, priceRow } from './depth'

const row = (price: number, amount: number) => ({ price, amount })
const bids = [row(100, 0.1), row(99, 0.2)]
const asks = [row(101, 3), row(102, 1)]

test('what waits adds up from the middle to both sides', () => {
  expect(depthOf(bids, asks)).toEqual({
    prices: [99, 100, 101, 102],
    bids: [0.3, 0.1, null, null],
    asks: [null, null, 3, 4],
  })
})

test.each([
  [bids, asks, 4, ['99', '100.5', '102']],
  [[row(0.0000008, 1)], [row(0.0000009, 1)], 10, ['0.0000008', '0.00000085', '0.0000009']],
  [bids, [], 4, ['99', '100', '100']],
  [[], [], 4, ['0', '0', '0']],
])('below the drawing of %j and %j stand lowest, middle and highest price', (buy, sell, decimals, prices) => {
  expect(priceRow(buy, sell, decimals)).toEqual(prices)
})
