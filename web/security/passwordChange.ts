import { brokenPasswordRule } from '@common/verification/passwords'
import type { WebTextKey } from '@common/texts/web'
import type { AccountKind } from '../fields/account/account'

/** What is filled in to change the login password. */
export interface PasswordChange {
  old: string
  wanted: string
  repeated: string
  /** From all that is bound to the account. */
  codes: Record<AccountKind, string>
  /** Money stays in for a day afterwards. */
  agrees: boolean
}

/** The first thing that is wrong with it, as the text that says so. */
export function faultIn(change: PasswordChange, bound: readonly AccountKind[]): WebTextKey | undefined {
  const { old, wanted, repeated, codes, agrees } = change
  if (!old) return 'oldpwd_no_null'
  if (!wanted) return 'newpwd_no_null'
  if (old === wanted) return 'newandold_no_null'
  if (repeated !== wanted) return 'twopwd_is_diff'
  if (bound.some((kind) => !codes[kind])) return 'plsInputCode'
  if (!agrees) return 'qingxuanzhe'
  return brokenPasswordRule(wanted)?.text
}
