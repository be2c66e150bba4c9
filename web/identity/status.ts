/*
 * Turns a member's two flags into one status, and a raw refusal text into the reason to show.
 */
import type { SecurityRecord } from '@common/records/member'

export function identityStatus({
  realVerified,
  realAuditing,
}: SecurityRecord): 'verified' | 'inReview' | 'unverified' {
  // Checked first, so a member with both flags set counts as verified.
  if (realVerified) return 'verified'
  return realAuditing ? 'inReview' : 'unverified'
}

/** Removes the exchange's prefix from a reason. */
export const refusalReason = (text: string | null | undefined): string =>
  (text ?? '').replace('rejectReason=', '').replace('null', '').trim()
