/*
 * Checks the order in which `identityOf` weighs the fields of a security record. Being verified
 * beats being audited, and both beat a reject reason; an empty reason and an empty record give
 * "uncertified".
 */
import type { SecurityRecord } from '@common/records/member'
import { expect, test } from 'vitest'
import { identityOf, type Identity } from './standing'

test.each<[Identity, Partial<SecurityRecord>]>([
  ['certified', { realVerified: 1, realAuditing: 0, realNameRejectReason: 'blurred' }],
  ['audit', { realVerified: 0, realAuditing: 1, realNameRejectReason: 'blurred' }],
  ['failureAudit', { realVerified: 0, realAuditing: 0, realNameRejectReason: 'blurred' }],
  ['uncertified', { realVerified: 0, realAuditing: 0, realNameRejectReason: '' }],
  ['uncertified', {}],
])('reads "%s" from %j', (identity, record) => {
  expect(identityOf(record)).toBe(identity)
})
