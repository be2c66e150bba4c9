/*
 * Tests the methods that installNumberMethods adds to the prototypes of numbers and texts.
 */
import { expect, test } from 'vitest'
import { installNumberMethods } from './methods'

test('adds format methods to numbers and texts', () => {
  installNumberMethods()
  expect((1234.567).toNumberString(1)).toBe('1234.5')
  expect('1.5'.toNumberFixed(3)).toBe('1.500')
  // The added methods must not be enumerable, or they could turn up in for...in loops over texts.
  expect(Object.keys('ab')).toEqual(['0', '1'])
})
