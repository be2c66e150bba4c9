import type { SecurityRecord } from '@common/records/member'

/** Where a member stands with his papers. */
export function identityStatus({
  realVerified,
  realAuditing,
}: SecurityRecord): 'verified' | 'reviewed' | 'open' {
  if (realVerified) return 'verified'
  return realAuditing ? 'reviewed' : 'open'
}

/** Why papers were refused, without the marks that the exchange puts around it. */
export const refusalReason = (text: string | null | undefined): string =>
  (text ?? '').replace('rejectReason=', '').replace('null', '').trim()
