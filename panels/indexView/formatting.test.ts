/*
 * Pins the texts of formatPrice and formatVolume at their edges: grouping, signs, folded zeros and
 * small volumes.
 */
import { expect, test } from 'vitest'
import { formatPrice, formatVolume } from './formatting'

// With 8 decimals, 0.0000012 has five zeros after the point and folds them; 0.0000123 has four and
// is written out.
test.each([
  [1234567.891, 2, '1,234,567.89'],
  [-40.521, 2, '-40.52'],
  [-0.001, 2, '0.00'],
  [88475, 0, '88,475'],
  [0.0000012, 8, '0.0{5}120'],
  [0.0000123, 8, '0.00001230'],
  [0, 8, '0.00000000'],
])('formats %d with %i decimals as %s', (price, decimals, text) => {
  expect(formatPrice(price, decimals)).toBe(text)
})

test.each([
  [0.12345, '0.1234'],
  [12.345, '12.34'],
  [1234567, '1.23M'],
])('formats a volume of %d as %s', (volume, text) => {
  expect(formatVolume(volume)).toBe(text)
})
