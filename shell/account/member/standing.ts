import type { SecurityRecord } from '@common/records/member'

/** False until the record has been loaded. */
export const isKnown = (record: Partial<SecurityRecord>): boolean => Object.keys(record).length > 0

/** State of the identity verification. Each value is also the name of its text. */
export type Identity = 'certified' | 'audit' | 'failureAudit' | 'uncertified'

export function identityOf(record: Partial<SecurityRecord>): Identity {
  const { realVerified, realAuditing, realNameRejectReason } = record
  if (realVerified) return 'certified'
  if (realAuditing) return 'audit'
  return realNameRejectReason ? 'failureAudit' : 'uncertified'
}
