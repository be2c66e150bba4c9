/*
 * Reads a member's security record, which may be partial: whether it holds anything yet, and which
 * of four identity states follows from it.
 */
import type { SecurityRecord } from '@common/records/member'

export const isLoaded = (record: Partial<SecurityRecord>): boolean => Object.keys(record).length > 0

/** Each value is also the key of its text. */
export type IdentityStatus = 'certified' | 'audit' | 'failureAudit' | 'uncertified'

export function identityStatus(record: Partial<SecurityRecord>): IdentityStatus {
  const { realVerified, realAuditing, realNameRejectReason } = record
  // The order matters: a reject reason counts only while both flags are unset.
  if (realVerified) return 'certified'
  if (realAuditing) return 'audit'
  return realNameRejectReason ? 'failureAudit' : 'uncertified'
}
