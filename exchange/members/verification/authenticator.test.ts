// @vitest-environment node
import { expect, test } from 'vitest'
import { codeAt } from './authenticator'

// From the standard (RFC 6238).
test.each([
  [59, '287082'],
  [1_111_111_109, '081804'],
  [20_000_000_000, '353130'],
])("calculates the standard's code for %i seconds: %s", (seconds, code) => {
  // The secret is base32 for the ASCII text 12345678901234567890, and `codeAt` takes milliseconds,
  // hence the factor of 1000.
  expect(codeAt('GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ', seconds * 1000)).toBe(code)
})
