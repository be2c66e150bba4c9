/*
 * Checks which field wins when several are set: verified comes before a running review, and that
 * before a reason for rejection. An empty reason or an empty record reads as unverified.
 */
import { expect, test } from 'vitest'
import type { SecurityRecord } from '../records/member'
import { identityStatus, type IdentityStatus } from './identityStatus'

test.each<[IdentityStatus, Partial<SecurityRecord>]>([
  ['verified', { realVerified: 1, realAuditing: 0, realNameRejectReason: 'blurred' }],
  ['verified', { realVerified: 1, realAuditing: 1 }],
  ['inReview', { realVerified: 0, realAuditing: 1, realNameRejectReason: 'blurred' }],
  ['inReview', { realAuditing: 1 }],
  ['rejected', { realVerified: 0, realAuditing: 0, realNameRejectReason: 'blurred' }],
  ['unverified', { realVerified: 0, realAuditing: 0, realNameRejectReason: '' }],
  ['unverified', {}],
])('reads "%s" from %j', (status, record) => {
  expect(identityStatus(record)).toBe(status)
})
