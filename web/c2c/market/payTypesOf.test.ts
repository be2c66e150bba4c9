/*
 * Checks that the comma-separated payment types of an ad become distinct numbers.
 */
import { expect, test } from 'vitest'
import { payTypesOf } from './payTypesOf'

test('returns a repeated payment type once', () => {
  expect(payTypesOf({ payTypes: '1,3,1' })).toEqual([1, 3])
})

// Number('') is 0, which the filter for values above 0 drops.
test('keeps payment types that are newer than the app', () => {
  expect([payTypesOf({ payTypes: '7' }), payTypesOf({ payTypes: '' })]).toEqual([[7], []])
})
