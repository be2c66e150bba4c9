/*
 * Tests the functions that clean typed, pasted and grouped numbers. The tables pair a raw text and
 * its options with the exact result, including unfinished input such as "5." that has to survive
 * while the user is still typing.
 */
import { expect, test } from 'vitest'
import {
  getFloatNumber,
  getNumber,
  getPlusMinusFloat,
  groupTyped,
  keepAmount,
  keepDigits,
  withPoint,
} from './fields'

// Without digits before the point the fraction isn't cut: ".12345" stays whole at 2 decimals, and
// ".5" with 0 decimals becomes "5".
test.each([
  ['12a3.4.5', 2, false, '123.4'],
  ['1.23456', 2, false, '1.23'],
  ['a1,000.5', 2, false, '1000.5'],
  ['5.', 2, false, '5.'],
  ['.12345', 2, false, '.12345'],
  ['-5.5', 0, false, '-5'],
  ['-5.5', 0, true, '5'],
  ['.5', 0, false, '5'],
  ['007', 2, false, '007'],
  ['1.2.3', undefined, false, '1.2'],
  ['', 2, false, ''],
])('cleans "%s" with %s decimals (without sign: %s) to "%s"', (text, decimals, dropSign, cleaned) => {
  expect(keepDigits(text, decimals, dropSign)).toBe(cleaned)
})

// With decimals the result is a text, so "0." can be continued. With 0 decimals it is a number,
// and "abc" gives 0, but an empty text stays empty.
test.each([
  ['12.345', 2, '12.34'],
  ['-5', 2, '5'],
  ['000', 2, '0'],
  ['0.', 2, '0.'],
  ['abc', 2, ''],
  ['12.7', 0, 12],
  ['abc', 0, 0],
  ['', 0, ''],
])('cleans the amount "%s" with %s decimals to %s', (text, decimals, amount) => {
  expect(keepAmount(text, decimals)).toBe(amount)
})

// "1,250" stays because three digits follow a whole part other than zero. In "0,125" the whole
// part is 0, so the comma becomes a point.
test.each([
  ['0,5', '0.5'],
  ['12,25', '12.25'],
  ['0,125', '0.125'],
  ['1.250,5', '1250.5'],
  ['1.234.567,8', '1234567.8'],
  ['1,250', '1,250'],
  ['1,250.5', '1,250.5'],
  ['1,234,567', '1,234,567'],
  ['1.5', '1.5'],
])('converts "%s" to %s', (pasted, text) => {
  expect(withPoint(pasted)).toBe(text)
})

test('groups digits without changing them', () => {
  // A number can't hold these twenty digits exactly, so the grouping has to work on the text.
  expect(groupTyped('-12345678901234567890.120')).toBe('-12,345,678,901,234,567,890.120')
  expect(groupTyped('0012.')).toBe('0,012.')
  expect(groupTyped('.')).toBe('')
})

// An empty text stays empty so that a field can be cleared, while null becomes "0".
test.each([
  ['a12.345.6', 2, '12.34'],
  ['.5', 2, '5'],
  ['5.', 2, '5.'],
  ['007.10', undefined, '7.10'],
  ['', 2, ''],
  [null, 2, '0'],
])('converts "%s" with %s decimals to the unsigned number "%s"', (text, decimals, number) => {
  expect(getFloatNumber(text, decimals)).toBe(number)
})

test('finds digits anywhere in a text, and a number at its beginning', () => {
  expect(getNumber('a1b2c3', 'number')).toBe(123)
  expect(getNumber('abc', 'number')).toBe('')
  expect(getPlusMinusFloat('-12.345x', 2)).toBe('-12.34')
  expect(getPlusMinusFloat('-12.345x')).toBe('-12.345')
})
