import { createDecimal, Decimal } from '@common/numbers/decimal'
import { expect, test } from 'vitest'
import { findBrokenLimit, maxWithin, quantityFor, quantityLimits, sumFor } from './amounts'

test.each([
  ['100', '7.2', 2, '13.88'],
  ['150', 7.1, 4, '21.1267'],
  ['726.615', '7.23', undefined, '100.5'],
  ['100', 0, 2, undefined],
  ['100', undefined, 2, undefined],
  ['', '7.2', 2, undefined],
])('converts %s at a price of %s, with %s decimals, to %s', (sum, price, decimals, quantity) => {
  expect(quantityFor(sum, price, decimals)?.toFixed()).toBe(quantity)
})

test('calculates the sum without rounding', () => {
  expect(sumFor('100.5', '7.23')?.toFixed()).toBe('726.615')
  expect(sumFor('0.00000003', '123456789.12345678')?.toFixed()).toBe('3.7037036737037034')
})

test('truncates converted limits, or rounds them half up', () => {
  const limits = { min: 100, max: '1000' }
  const shown = (mode?: 1 | 4) =>
    Object.values(quantityLimits(limits, 7.3, 2, mode)).map((limit) => limit?.toFixed(2))
  expect(shown()).toEqual(['13.69', '136.98'])
  expect(shown(Decimal.ROUND_HALF_UP)).toEqual(['13.70', '136.99'])
})

test.each([
  ['9.99', 'min'],
  ['10', undefined],
  ['50', undefined],
  ['50.01', 'balance'],
  ['', undefined],
])('checks %s against 10 to 100 and a balance of 50: %s', (amount, broken) => {
  expect(findBrokenLimit(amount, { min: 10, max: 100, balance: '50' })).toBe(broken)
})

test('ignores missing limits', () => {
  expect(findBrokenLimit('1000', { min: undefined, max: null })).toBeUndefined()
  expect(findBrokenLimit('1000', { max: 100 })).toBe('max')
  expect(maxWithin({})).toBeUndefined()
  expect(maxWithin({ balance: createDecimal('0.987654321') }, 4)?.toFixed()).toBe('0.9876')
  expect(maxWithin({ balance: '700', max: 1000 })?.toFixed()).toBe('700')
})
