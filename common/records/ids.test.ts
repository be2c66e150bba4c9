/*
 * Checks that a thousand identifiers are distinct and match the lower-case form, version and
 * variant digits included.
 */
import { expect, test } from 'vitest'
import { uuid } from './ids'

test('creates unique version 4 UUIDs', () => {
  const ids = Array.from({ length: 1000 }, uuid)
  expect(new Set(ids).size).toBe(1000)
  const form = /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/
  // Comparing with an empty list makes a failure print the malformed ids.
  expect(ids.filter((id) => !form.test(id))).toEqual([])
})
