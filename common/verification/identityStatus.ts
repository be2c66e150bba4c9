/*
 * Reduces three fields to one status. Their order matters: a verified member's record may still
 * hold a reason for rejection.
 */
import type { SecurityRecord } from '../records/member'

export type IdentityStatus = 'verified' | 'inReview' | 'rejected' | 'unverified'

export function identityStatus(record: Partial<SecurityRecord>): IdentityStatus {
  const { realVerified, realAuditing, realNameRejectReason } = record
  if (realVerified) return 'verified'
  if (realAuditing) return 'inReview'
  return realNameRejectReason ? 'rejected' : 'unverified'
}
