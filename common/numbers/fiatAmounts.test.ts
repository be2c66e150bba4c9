/*
 * Checks how sums of money and market values are written, with units that depend on the language,
 * and what becomes of values that are no numbers.
 */
import { expect, test } from 'vitest'
import {
  currencyOrValue,
  formatCurrency,
  formatMoney,
  formatAbsoluteMoney,
  formatFiatAmount,
} from './fiatAmounts'

// The last two arguments are the decimal separator and the group separator, in this order. A text
// counts as far as it is numeric, so "12.3abc" is 12.3.
test('rounds amounts to the nearest decimal', () => {
  expect(formatCurrency(2718281.828)).toBe('2,718,281.83')
  expect(formatCurrency(2718281.828, 0, '$')).toBe('$2,718,282')
  expect(formatCurrency(2718281.828, 2, '', ',', '.')).toBe('2.718.281,83')
  expect(formatCurrency(-1234.5, 2, '$')).toBe('$-1,234.50')
  expect(formatCurrency(-123456, 0)).toBe('-123,456')
  expect(formatCurrency(1.005)).toBe('1.00') // stored a little below the tie
  expect(formatCurrency('12.3abc')).toBe('12.30')
})

// The unit is chosen before rounding: 999,999,999 is below a billion, so it becomes "1000.00 M"
// and not "1.00 B". Negative values get no unit here.
test.each([
  [1_500_000, 'en', '1.50 M'],
  [1e9, 'en', '1.00 B'],
  [999_999_999, 'en', '1000.00 M'],
  [999_999, 'en', '999999.00'],
  [-5e9, 'en', '-5000000000.00'],
  [271_828_182, 'zh_CN', '2.72亿'],
  [50_000, 'kor', '5.00만'],
  [50_000, 'zh_TW', '5.00萬'],
  [0, 'zh_CN', '0.00'],
])('formats a market value of %s in %s as "%s"', (value, language, text) => {
  expect(formatMoney(value, language)).toBe(text)
})

// `formatAbsoluteMoney` drops the sign, so -20000 gets a unit as 20000 would.
test('returns values that are no numbers unchanged', () => {
  expect(currencyOrValue(undefined)).toBeUndefined()
  expect(currencyOrValue('--')).toBe('--')
  expect(currencyOrValue('1234.5', 2, '$')).toBe('$1,234.50')
  expect(formatAbsoluteMoney(null, 'en')).toBeUndefined()
  expect(formatAbsoluteMoney(-20000, 'zh_TW')).toBe('2.00萬')
})

// Two decimals are the minimum, not the limit: "0.05125" keeps all five. A currency without a
// symbol is shown by its code, as with EUR.
test.each([
  ['1234.5', 'CNY', '¥ 1,234.50'],
  [7, 'usd', '$ 7.00'],
  ['0.05125', 'CNY', '¥ 0.05125'],
  [100, 'EUR', 'EUR 100.00'],
  [100, undefined, '100.00'],
  [undefined, 'CNY', '--'],
])('formats a payment of %s %s as "%s"', (sum, currency, text) => {
  expect(formatFiatAmount(sum, currency)).toBe(text)
})
