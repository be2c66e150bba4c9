/*
 * Checks that `waysOf` makes distinct numbers of an ad's comma-separated ways, in their order, and
 * nothing of an empty text.
 */
import { expect, test } from 'vitest'
import { waysOf } from './waysOf'

test('an ad that names a way of paying twice takes it once', () => {
  expect(waysOf({ payTypes: '1,3,1' })).toEqual([1, 3])
})

test('an ad that takes only a newer way of paying takes that one', () => {
  expect([waysOf({ payTypes: '7' }), waysOf({ payTypes: '' })]).toEqual([[7], []])
})
