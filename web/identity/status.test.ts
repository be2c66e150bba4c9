/*
 * Checks how the two flags become one status and how the marks around a refusal reason are
 * removed.
 */
import type { SecurityRecord } from '@common/records/member'
import { expect, test } from 'vitest'
import { refusalReason, identityStatus } from './status'

// Verified wins over under review: 1 and 1 give verified, and a missing flag counts like 0.
test.each([
  [0, 0, 'unverified'],
  [0, 1, 'inReview'],
  [undefined, 1, 'inReview'],
  [1, 0, 'verified'],
  [1, 1, 'verified'],
])('with verified %j and under review %j, the status is %s', (realVerified, realAuditing, status) => {
  expect(identityStatus({ realVerified, realAuditing } as SecurityRecord)).toBe(status)
})

test.each([
  ['rejectReason=Too dark', 'Too dark'],
  ['rejectReason=null', ''],
  ['null', ''],
  [null, ''],
  ['Too dark', 'Too dark'],
])('shows the reason %j as "%s"', (given, text) => {
  expect(refusalReason(given)).toBe(text)
})
