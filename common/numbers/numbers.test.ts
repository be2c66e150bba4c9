/*
 * Pins down how numbers are parsed, rounded, shortened and written, both by the lenient display
 * functions and by the strict ones that throw on invalid text. Tables of examples cover the
 * formats, and a comparison with decimal.js over generated values covers the rounding modes.
 * Rounding is toward zero unless a mode is given. The `Decimal` class is shared by the tests, so
 * one of them also checks that a conversion leaves its rounding mode alone.
 */
import { describe, expect, test } from 'vitest'
import { toDecimal, createDecimal, Decimal } from './decimal'
import {
  collapseZero,
  formatDecimal,
  isNumeric,
  numberFormat,
  toPlainDecimal,
  formatSmallDecimal,
  toNumberFixed,
  toNumberString,
} from './index'

describe('numberFormat', () => {
  // Digits are cut in the decimal text, not by multiplying: 0.29 * 100 is 28.999999999999996 and
  // would be cut to 0.28. A minus disappears when nothing but zeros is left, as for -0.004.
  // `zeroFormat` depends on the value before rounding, so 0.001 gives "0" and not "--".
  test.each([
    [1999.999, {}, '1,999.99'],
    [1999.999, { decimals: 4, trimMantissa: false }, '1,999.9990'],
    ['1,234,567.5', {}, '1,234,567.5'],
    [0.29, {}, '0.29'],
    [3, {}, '3'],
    [0.1 + 0.2, { decimals: null }, '0.30000000000000004'],
    [1234.5, { thousandSeparated: false, decimals: 0 }, '1234'],
    [1.234e-7, { decimals: 9 }, '0.000000123'],
    [-0.004, {}, '0'],
    [-0.004, { trimMantissa: false }, '0.00'],
    [-1234.5, {}, '-1,234.5'],
    [1e21, {}, '1,000,000,000,000,000,000,000'],
    [-Infinity, {}, '-∞'],
    [0, { zeroFormat: '--' }, '--'],
    [0.001, { zeroFormat: '--' }, '0'],
    ['12.5abc', {}, '12.5'],
    ['', {}, ''],
    [null, {}, ''],
    [undefined, { nullFormat: '--' }, '--'],
    ['abc', { nullFormat: '--' }, '--'],
  ])('formats %s with %o as "%s"', (value, options, text) => {
    expect(numberFormat(value, options)).toBe(text)
  })

  // Amounts beyond the largest unit stay in it, so 1e15 is "1,000T". With `average` the separators
  // are English in each language and only the unit changes. "jp" is accepted for Japanese, and an
  // invalid code falls back to K, M, B and T.
  test.each([
    [999.5, undefined, '999.5'],
    [1000, undefined, '1K'],
    [999999, undefined, '999.99K'],
    [-2500000, undefined, '-2.5M'],
    [1e15, undefined, '1,000T'],
    [1234567, 'en_US', '1.23M'],
    [9999, 'zh_CN', '9999'],
    [10000, 'zh_CN', '1万'],
    [12345678, 'zh_CN', '1,234.56万'],
    [1.5e12, 'zh_CN', '1.5万亿'],
    [987654321, 'zh_TW', '9.87億'],
    [12345678, 'ko_KR', '1,234.56만'],
    [12345678, 'jp', '1,234.56万'],
    [12345678, 'no such language', '12.34M'],
  ])('shortens %s in %s to "%s"', (value, langCode, text) => {
    expect(numberFormat(value, { average: true, langCode })).toBe(text)
  })

  test('puts a space before the unit and uses the signs of the language without `average`', () => {
    // Chinese digits are grouped by four here, so 1234 has no separator, unlike "1,234.56万" with
    // `average`.
    expect(numberFormat(12345678, { langCode: 'zh_CN' })).toBe('1234.56 万')
    expect(numberFormat(999, { langCode: 'en_US' })).toBe('999')
    expect(numberFormat(12345.6, { langCode: 'en_US' })).toBe('12.34 K')
    expect(numberFormat(12.5, { langCode: 'vi_VN' })).toBe('12,5')
  })

  test('uses the next unit when rounding up reaches it', () => {
    expect(numberFormat(999999.9, { average: true, rounding: 'ceil' })).toBe('1M')
    // -1.005 lies exactly between -1.01 and -1. `half-up` moves such a tie toward positive
    // infinity, `half-away-from-zero` away from zero.
    expect(numberFormat(-1.005, { rounding: 'half-up' })).toBe('-1')
    expect(numberFormat(-1.005, { rounding: 'half-away-from-zero' })).toBe('-1.01')
    expect(numberFormat(0.999, { rounding: 'ceil' })).toBe('1')
  })
})

// The count in braces covers all zeros after the point, including the one written before it:
// 0.000001234 has five. At least four digits follow, or `decimals` - 4 if that is more, so 12
// decimals show eight. Negative prices and those from 0.00001 up take the ordinary format. 1e-19
// has no digit left within 18 decimals and becomes "0".
test.each([
  [0.000001234, 10, '0.0{5}1234'],
  [0.00000000031415926, 12, '0.0{9}31415926'],
  [0.00001234, 8, '0.00001234'],
  [0.00001, 8, '0.00001'],
  [0.000001, 8, '0.0{5}1'],
  ['0.0000010204', 8, '0.0{5}1020'],
  [-0.000001234, 9, '-0.000001234'],
  [0.00001, undefined, '0'],
  [1e-19, 8, '0'],
  [65000.5, 2, '65,000.5'],
  [0, 8, 0],
  ['0.00', 8, '0.00'],
  ['abc', 8, ''],
])('formats the price %s with %s decimals as %s', (value, decimals, text) => {
  expect(collapseZero(value, { decimals })).toBe(text)
})

// Unlike `collapseZero`, which returns a zero unchanged, this gives "0" for "0.00" and "--"
// without an amount.
test.each([
  ['1234567890.12345678', '1,234,567,890.12345678'],
  ['0.0000010204', '0.0{5}1020'],
  ['0.00', '0'],
  [null, '--'],
])('formats an income of %s as %s', (value, text) => {
  expect(formatSmallDecimal(value)).toBe(text)
})

test('rounds toward zero by default', () => {
  expect(toNumberString(-1.999, 2)).toBe('-1.99')
  expect(toNumberString(0.1 + 0.2, 2)).toBe('0.3')
  expect(toNumberString('1.50', '4')).toBe('1.5')
  expect(toNumberString(2718281.828, 2, 1, true)).toBe('2,718,281.82')
  // `toNumberString` switches to an exponent at 1e21, while `toNumberFixed` writes out all digits
  // and also keeps the minus of "-0.00".
  expect(toNumberString('1e21')).toBe('1e+21')
  expect(toNumberString('12345678901234567890.123456789', 8)).toBe('12345678901234567890.12345678')
  expect(toNumberFixed('1e21', 0)).toBe('1000000000000000000000')
  expect(toNumberFixed('2.5', 3)).toBe('2.500')
  expect(toNumberFixed(-0.001, 2)).toBe('-0.00')
  // Grouped digits are rejected here, although `formatDecimal` accepts "1,500.00".
  for (const invalid of ['', '1,000', 'abc', '.', ' 1']) {
    expect(isNumeric(invalid)).toBe(false)
    expect(() => toNumberString(invalid)).toThrow()
    expect(() => createDecimal(invalid)).toThrow()
  }
})

/**
 * A fixed seed repeats the same values in every run, so a failure can be reproduced. The products
 * stay below 2^53 and are therefore exact. Each round yields two values: one with up to 24 digits
 * and a wide range of exponents, and one that ends in 5. The latter hits ties: 417.385 lies
 * halfway at two places, 417.3855 at three.
 */
function* randomNumbers(amount: number): Generator<number | string> {
  let seed = 20270101
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below
  while (amount--) {
    const digits = Array.from({ length: 1 + random(24) }, () => random(10)).join('')
    const point = random(digits.length + 1)
    const text = `${random(3) ? '' : '-'}${digits.slice(0, point) || '0'}.${digits.slice(point) || '0'}`
    yield random(2) ? Number(text) * 10 ** (random(40) - 20) : text + (random(4) ? '' : `e${random(50) - 25}`)
    yield `${random(2) ? '' : '-'}${random(1000)}.${random(1000)}5`
  }
}

test('rounds like decimal.js in every mode', () => {
  const different: unknown[] = []
  for (const value of randomNumbers(3000)) {
    const decimal = createDecimal(value)
    for (const mode of [1, 2, 3, 4, 7] as const) {
      for (const places of [0, 2, 3, 8, 20]) {
        const cut = decimal.toDecimalPlaces(places, mode)
        // A negative value cut to zero has to lose its minus here, but the fixed notation compared
        // below must match in its sign too.
        if (toNumberString(value, places, mode) !== cut.toString().replace(/^-0$/, '0')) {
          different.push([value, places, mode, toNumberString(value, places, mode), cut.toString()])
        }
        if (toNumberFixed(value, places, mode) !== decimal.toFixed(places, mode)) {
          different.push([
            value,
            places,
            mode,
            toNumberFixed(value, places, mode),
            decimal.toFixed(places, mode),
          ])
        }
      }
    }
  }
  // Any mismatch fails the test; the slice only keeps the output short.
  expect(different.slice(0, 5)).toEqual([])
})

test('rounds results toward zero, even after a conversion with another mode', () => {
  // Mode 7 must apply to this call alone. If it stayed set on `Decimal`, 2 / 3 would end in 7.
  toNumberString('0.5', 0, 7)
  expect(new Decimal(2).div(3).toString()).toBe('0.66666666666666666666')
  expect(new Decimal('1e20').toString()).toBe('100000000000000000000')
  expect(new Decimal('1e-7').toString()).toBe('0.0000001')
  expect(new Decimal('1e-15').mul('1e-15').toString()).toBe('0')
})

// Commas are accepted only where they group three digits, so "12,34" counts as no number.
// `toDecimal` has to agree with `formatDecimal` on which values are missing.
test.each([
  [1500, '1,500'],
  ['1500', '1,500'],
  ['1,500.00', '1,500'],
  ['1E-8', '0.00000001'],
  [createDecimal('-2.123456789'), '-2.12345678'],
  ['12,34', '--'],
  ['USDT', '--'],
  [NaN, '--'],
  ['', '--'],
  [null, '--'],
  [undefined, '--'],
])('formats %s from a response as %s', (value, text) => {
  expect(formatDecimal(value)).toBe(text)
  expect(toDecimal(value) !== undefined).toBe(text !== '--')
})

// An input field needs text that can be edited further: no grouping, exponent or padding, and an
// empty string instead of "--".
test.each([
  ['7.20000000', '7.2'],
  ['1,500.00', '1500'],
  ['1E+3', '1000'],
  [1e-8, '0.00000001'],
  [null, ''],
])('formats %s for an input field as "%s"', (value, text) => {
  expect(toPlainDecimal(value)).toBe(text)
})

// Zero is an amount and keeps its unit; null gives the bare placeholder.
test('shows a sign and a unit only with an amount', () => {
  expect(formatDecimal('1234.5', 2, { sign: '$', isPadded: true })).toBe('$1,234.50')
  expect(formatDecimal(0, 2, { unit: 'USDT' })).toBe('0 USDT')
  expect(formatDecimal(null, 2, { sign: '$', unit: 'USDT' })).toBe('--')
})
