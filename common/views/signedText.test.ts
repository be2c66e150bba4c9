/*
 * Runs a table of amounts through `formatSigned`, where each row changes part of one shared
 * format.
 */
import { expect, test } from 'vitest'
import { formatSigned, type SignedFormat } from './signedText'

const bills = { showPrefix: true, decimals: 8, zeroFormat: '0.00000000', trimMantissa: true }

test.each<[number | string | undefined, Partial<SignedFormat>, string]>([
  [1234.5, {}, '+ 1,234.5'],
  [1234.5, { trimMantissa: false }, '+ 1,234.50000000'],
  ['-0.25', {}, '- 0.25'],
  ['-0.25', { showPrefix: false }, ' 0.25'],
  [0.129, { decimals: 2 }, '+ 0.12'], // truncated
  ['0.000000004', {}, '+ 0.000000004'], // would be rounded to zero
  ['-1234567890.12345678', {}, '- 1,234,567,890.12345678'], // more digits than a JavaScript number has
  ['1,500.00', {}, '+ 1,500'],
  ['0.00', {}, '0.00000000'],
  ['', {}, '0.00000000'],
  [undefined, {}, '0.00000000'],
])('formats %s with %o as "%s"', (data, format, text) => {
  // The row's format is spread last and so wins: `{ decimals: 2 }` replaces the 8 and leaves the
  // other three settings.
  expect(formatSigned(data, { ...bills, ...format })).toBe(text)
})
