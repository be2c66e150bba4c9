import { brokenPasswordRule } from '@common/verification/passwords'
import type { WebTextKey } from '@common/texts/web'
import type { AccountKind } from '../fields/account/account'

export interface PasswordChange {
  old: string
  wanted: string
  repeated: string
  /** One for each bound channel. */
  codes: Record<AccountKind, string>
  /** Agrees that withdrawals are locked for 24 hours. */
  agrees: boolean
}

/** Returns the text key of the first error. */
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
