import type { SecurityRecord } from '@common/records/member'

/** Has the exchange told about the member yet? */
export const isKnown = (record: Partial<SecurityRecord>): boolean => Object.keys(record).length > 0

/** What has become of the papers that a member has sent in; each is also the name of its text. */
export type Identity = 'certified' | 'audit' | 'failureAudit' | 'uncertified'

export function identityOf(record: Partial<SecurityRecord>): Identity {
  const { realVerified, realAuditing, realNameRejectReason } = record
  if (realVerified) return 'certified'
  if (realAuditing) return 'audit'
  return realNameRejectReason ? 'failureAudit' : 'uncertified'
}
