/*
 * Checks which field of a security record decides the identity status when several are set. A
 * reject reason stands in the first three rows but decides only in the third, where both flags are
 * 0.
 */
import type { SecurityRecord } from '@common/records/member'
import { expect, test } from 'vitest'
import { identityStatus, type IdentityStatus } from './identityStatus'

test.each<[IdentityStatus, Partial<SecurityRecord>]>([
  ['certified', { realVerified: 1, realAuditing: 0, realNameRejectReason: 'blurred' }],
  ['audit', { realVerified: 0, realAuditing: 1, realNameRejectReason: 'blurred' }],
  ['failureAudit', { realVerified: 0, realAuditing: 0, realNameRejectReason: 'blurred' }],
  ['uncertified', { realVerified: 0, realAuditing: 0, realNameRejectReason: '' }],
  ['uncertified', {}],
])('reads "%s" from %j', (identity, record) => {
  expect(identityStatus(record)).toBe(identity)
})
