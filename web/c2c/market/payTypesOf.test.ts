import { expect, test } from 'vitest'
import { payTypesOf } from './payTypesOf'

test('an ad that names a way of paying twice takes it once', () => {
  expect(payTypesOf({ payTypes: '1,3,1' })).toEqual([1, 3])
})

test('an ad that takes only a newer way of paying takes that one', () => {
  expect([payTypesOf({ payTypes: '7' }), payTypesOf({ payTypes: '' })]).toEqual([[7], []])
})
