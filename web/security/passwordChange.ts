/*
 * Names the first problem in a password change as a text key, or gives undefined when none is
 * found.
 */
import { brokenPasswordRule } from '@common/verification/passwords'
import type { WebTextKey } from '@common/texts/web'
import type { AccountKind } from '../fields/account/account'

export interface PasswordChange {
  oldPassword: string
  newPassword: string
  repeated: string
  /** One for each bound channel. */
  codes: Record<AccountKind, string>
  /** Agrees that withdrawals are locked for 24 hours. */
  hasAgreed: boolean
}

export function problemWith(change: PasswordChange, bound: readonly AccountKind[]): WebTextKey | undefined {
  const { oldPassword, newPassword, repeated, codes, hasAgreed } = change
  if (!oldPassword) return 'oldpwd_no_null'
  if (!newPassword) return 'newpwd_no_null'
  if (oldPassword === newPassword) return 'newandold_no_null'
  if (repeated !== newPassword) return 'twopwd_is_diff'
  // A channel outside bound may lack a code.
  if (bound.some((kind) => !codes[kind])) return 'plsInputCode'
  if (!hasAgreed) return 'qingxuanzhe'
  // Comes last, so a new password of 'short' without consent gives qingxuanzhe before any rule of
  // its own.
  return brokenPasswordRule(newPassword)?.text
}
