import type { SecurityRecord } from '@common/records/member'

/** Where a member stands with his papers. */
export function standingOf({ realVerified, realAuditing }: SecurityRecord): 'verified' | 'reviewed' | 'open' {
  // Some back ends write their flags as texts.
  if (Number(realVerified) !== 0) return 'verified'
  return Number(realAuditing) === 1 ? 'reviewed' : 'open'
}

/** Why papers were refused, without the marks that the exchange puts around it. */
export const refusalReason = (text: string | null | undefined): string =>
  (text ?? '').replace('rejectReason=', '').replace('null', '').trim()
