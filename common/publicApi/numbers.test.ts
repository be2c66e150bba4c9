/*
 * Tests the formats for amounts, currencies and large sums, and the helpers for lists and prime
 * numbers. Several functions return a number in one case and a text in another, so the expected
 * types matter as much as the digits.
 */
import { expect, test } from 'vitest'
import {
  formatNumber,
  isPrinme,
  moneyFormat,
  numFormatter,
  prinme,
  separator,
  toBill,
  toBillNoUnit,
  useMax,
} from './numbers'

test('groups digits before the point', () => {
  expect(separator('-2718281.828')).toBe('-2,718,281.828')
  expect(separator(-100)).toBe('-100')
  expect(separator(0)).toBeUndefined()
})

test('keeps an amount that would be rounded to zero', () => {
  // Truncated to 2 decimals this amount would be zero, so keepZero returns the original number,
  // not a text.
  expect(formatNumber(0.0000012, 2, false, true)).toBe(0.0000012)
  expect(formatNumber(12.5, 2, false, true)).toBe('12.50')
  expect(formatNumber('1234.5678', null)).toBe('1,234.5678')
  expect(formatNumber(null, 2)).toBeUndefined()
})

// 1000 with 2 decimals gives "1.00", which the conversion back to a number shortens to "1K".
test.each([
  [1234, 1, '1.2K'],
  [1000, 2, '1K'],
  [0.5, 1, '0.5'],
])('formats %s with %s decimals as %s', (value, decimals, text) => {
  expect(numFormatter(value, decimals)).toBe(text)
})

test('adds the sign of the currency to an amount', () => {
  const yuan = { code: 'cny', symbol: '¥' }
  expect(moneyFormat({ data: 12345.678 }, yuan)).toBe('¥ 12,345.67')
  expect(moneyFormat({ data: '12345.678', iconType: 'currency', position: 'right' }, yuan)).toBe(
    '12,345.67 CNY',
  )
  // Zero is an amount and gets the sign; only null, undefined and an empty text give the default.
  expect(moneyFormat({ data: 0 }, yuan)).toBe('¥ 0')
  expect(moneyFormat({ data: '', defaultValue: '--' }, yuan)).toBe('--')
})

// 271,828 is 27.1828 ten thousands: 27.18 by default, 28 rounded up, 27 rounded down. Exactly
// 100,000 isn't over the limit, so it stays a number without a unit.
test.each([
  [250_000_000, undefined, '2.5億'],
  [-250_000_000, undefined, '-2.5億'],
  [271_828, undefined, '27.18萬'],
  [271_828, 1, '28萬'],
  [271_828, 2, '27萬'],
  [100_000, undefined, 100000],
  ['1234.567', undefined, 1234.57],
  ['', undefined, ''],
])('formats a bill of %s in mode %s as %s', (value, mode, text) => {
  expect(toBill(value, mode)).toBe(text)
})

test('finds the largest row, prime numbers and characters at prime indexes', () => {
  expect(toBillNoUnit(500)).toEqual({ price: 500, unit: '' })
  const depth = [{ size: 3 }, { size: 12 }]
  // useMax sorts the list in place, so `depth` has a new order afterwards.
  expect(useMax(depth, 'size')).toEqual({ size: 12 })
  expect(useMax('text')).toBe(0)
  expect([1, 2, 9, 11, 25].filter(isPrinme)).toEqual([2, 11])
  // The prime indexes below 8 are 2, 3, 5 and 7, counted from zero.
  expect(prinme('abcdefgh')).toBe('cdfh')
})
