/*
 * Checks the margin calculation with a position of 10 contracts of 0.01 coins at 300. Its open
 * value is 30, so at leverage 20 the initial margin is 1.5 and half of the margin of 3 can be
 * removed.
 */
import { expect, test } from 'vitest'
import { createDecimal } from '@common/numbers/decimal'
import { marginChange, amountAt, percentOf } from './margin'

const position = {
  position: '10',
  openPrice: 300,
  shareNumber: 0.01,
  margin: 3,
  leverage: 20,
  maintenanceMarginRate: 0.005,
  priceScale: 2,
  price: 300,
  pl: '0',
}
const account = { balance: 12.345678, closeFee: 0.0006 }

test.each([
  ['added to a long', 'BUY', { isAdding: true, amount: '0.5' }, ['12.3456', '3.5', '266.4923']],
  ['removed from a long', 'BUY', { isAdding: false, amount: '0.5' }, ['1.5', '2.5', '276.5486']],
  ['added to a short', 'SELL', { isAdding: true, amount: '0.5' }, ['12.3456', '3.5', '333.1344']],
  ['nothing entered', 'BUY', { isAdding: true, amount: '.' }, ['12.3456', '3', '271.5205']],
  [
    'so much that a long has no liquidation price',
    'BUY',
    { isAdding: true, amount: '27' },
    ['12.3456', '30', undefined],
  ],
] as const)('margin: %s', (_, direction, entry, expected) => {
  const { max, margin, forcePrice } = marginChange(entry, { ...position, direction }, account)
  expect([max, margin, forcePrice].map((value) => value?.toString())).toEqual(expected)
})

test('keeps the initial margin in the position', () => {
  const { max } = marginChange(
    { isAdding: false, amount: '' },
    { ...position, direction: 'BUY', leverage: 10 },
    account,
  )
  // At leverage 10 the initial margin is 30 / 10 = 3, which is all there is.
  expect(max.toString()).toBe('0')
})

test('keeps the maintenance margin of a losing position', () => {
  const losing = { ...position, direction: 'BUY', price: 286, pl: '-1.4' } as const
  const { max } = marginChange({ isAdding: false, amount: '' }, losing, account)
  // 3 less 1.4, less 0.56 % of 28.6. Removing all of it would cause a liquidation.
  expect(max.toString()).toBe('1.4397')
})

test('rounds the liquidation price of a cheap coin to the decimals of its price', () => {
  const cheap = {
    ...position,
    direction: 'BUY',
    openPrice: 0.00001234,
    shareNumber: 1e6,
    priceScale: 9,
  } as const
  const { forcePrice } = marginChange({ isAdding: true, amount: '' }, { ...cheap, margin: 12 }, account)
  // (123.4 - 12) / (10,000,000 × 0.9944) is about 0.0000112027. With four decimals it would end up
  // as 0.
  expect(forcePrice?.toString()).toBe('0.000011202')
})

test('converts between the amount and the slider’s percentage', () => {
  const max = createDecimal('12.3456')
  // 6.2 is 50.2% of the maximum and is rounded down; 99 exceeds it and stops at 100.
  expect(['6.2', '12.3456', '99', '0.', ''].map((typed) => percentOf(typed, max))).toEqual([
    50, 100, 100, 0, 0,
  ])
  expect(percentOf('5', createDecimal(0))).toBe(0)
  expect([0, 33, 100].map((percent) => amountAt(max, percent))).toEqual(['', '4.074', '12.3456'])
})
