// @vitest-environment node
import { expect, test } from 'vitest'
import { codeAt } from './authenticator'

// From the standard that all authenticator apps follow.
test.each([
  [59, '287082'],
  [1_111_111_109, '081804'],
  [20_000_000_000, '353130'],
])('after %i seconds any authenticator shows %s', (seconds, code) => {
  expect(codeAt('GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ', seconds * 1000)).toBe(code)
})
