import type { SecurityRecord } from '../records/member'
import type { SharedKey } from '../texts/translate'

/** What a member can verify. */
export type Requirement = 'phone' | 'email' | 'google' | 'identity'

const flags = {
  phone: 'phoneVerified',
  email: 'emailVerified',
  google: 'googleStatus',
  identity: 'realVerified',
} as const satisfies Record<Requirement, keyof SecurityRecord>

export const isMet = (need: Requirement, security: Partial<SecurityRecord>): boolean =>
  Number(security[flags[need]]) === 1

export const forWithdrawals: readonly Requirement[] = ['phone', 'email', 'google']
const forTradesBetweenMembers: readonly Requirement[] = ['phone', 'identity']

interface Rule {
  needs: readonly Requirement[]
  /** So many of them do. Without a number all are needed. */
  least?: number
  wantsPassword?: true
  /** Nothing leaves the member: no pause holds it up. */
  isFree?: true
  /** What stands above the list of needs. */
  title?: SharedKey
}

const anyTwo = { needs: forWithdrawals, least: 2 }
const withPeople = {
  needs: forTradesBetweenMembers,
  title: 'allVerificationRequirementsCanFaCoinTrade',
} as const

/** What members do with their money, what each of it asks of them, and what goes on during a pause. */
export const protectedActions = {
  /** Coins go to an address on a chain, or to another member. */
  withdrawal: { ...anyTwo, wantsPassword: true },
  transfer: { ...anyTwo, wantsPassword: true },
  /** A merchant is paid whose code was scanned, or another member, who has this phone number. */
  payment: { needs: ['phone'] },
  remittance: anyTwo,
  redPacket: { ...anyTwo, title: 'firstValidate' },
  /** Coins for money and money for coins, with other members or at a desk. */
  sale: withPeople,
  purchase: { ...withPeople, isFree: true },
  /** To see the buyers of the member's coins. */
  market: { needs: [], wantsPassword: true, isFree: true },
  /** The buyer has paid already. */
  release: { needs: [] },
} as const satisfies Record<string, Rule>

export type ProtectedAction = keyof typeof protectedActions

export type MissingRequirement =
  /** The app doesn't know yet how the account is secured. */
  | { is: 'unknown' }
  /** He has no log-in password, and needs one. */
  | { is: 'passwordless' }
  /** He can't prove enough who he is. */
  | { is: 'unproven' }
  /** Nothing leaves the account for so many seconds: its security settings were changed. */
  | { is: 'locked'; seconds: number }

/** What stands between a member and a deed. `needs` are others than the deed's own, all of them. */
export function missingRequirement(
  deed: ProtectedAction,
  security: Partial<SecurityRecord>,
  needs?: readonly Requirement[],
): MissingRequirement | undefined {
  const rule: Rule = needs ? { ...protectedActions[deed], needs, least: undefined } : protectedActions[deed]
  if (security.id === undefined) return { is: 'unknown' }
  if (rule.wantsPassword && security.loginPwdFlag === false) return { is: 'passwordless' }
  const met = rule.needs.filter((need) => isMet(need, security)).length
  if (met < (rule.least ?? rule.needs.length)) return { is: 'unproven' }
  const { allowWithdrawal, allowWithdrawalCountdown: seconds = 0 } = security
  return rule.isFree || (allowWithdrawal && seconds <= 0) ? undefined : { is: 'locked', seconds }
}
