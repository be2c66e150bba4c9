/*
 * Checks the running totals behind the depth chart and the three price labels beside it.
 */
import { expect, test } from 'vitest'
import { calculateDepth, priceLabels } from './depth'

const row = (price: number, amount: number) => ({ price, amount })
/**
 * Best price first, as the functions expect. Plain addition of 0.1 and 0.2 gives
 * 0.30000000000000004, so the exact 0.3 below needs decimal arithmetic.
 */
const bids = [row(100, 0.1), row(99, 0.2)]
const asks = [row(101, 3), row(102, 1)]

test('adds up the amounts from the middle to both sides', () => {
  expect(calculateDepth(bids, asks)).toEqual({
    prices: [99, 100, 101, 102],
    bids: [0.3, 0.1, null, null],
    asks: [null, null, 3, 4],
  })
})

// In the second row the middle is 88,991.125 and the label ends in .12.
test.each([
  [bids, asks, 2, ['99.00', '100.50', '102.00']],
  [[row(88_991.12, 1)], [row(88_991.13, 1)], 2, ['88,991.12', '88,991.12', '88,991.13']],
  [[row(0.0000008, 1)], [row(0.0000009, 1)], 8, ['0.00000080', '0.00000085', '0.00000090']],
  [bids, [], 0, ['99', '100', '100']],
  [[], [], 4, ['0', '0', '0']],
])('labels the lowest, middle and highest price of %j and %j', (buy, sell, decimals, prices) => {
  expect(priceLabels(buy, sell, decimals)).toEqual(prices)
})
