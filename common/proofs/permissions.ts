import type { SecurityRecord } from '../records/member'
import type { SharedKey } from '../texts/say'

/** What a member can verify. */
export type Need = 'phone' | 'email' | 'google' | 'identity'

const flags = {
  phone: 'phoneVerified',
  email: 'emailVerified',
  google: 'googleStatus',
  identity: 'realVerified',
} as const satisfies Record<Need, keyof SecurityRecord>

export const isMet = (need: Need, security: Partial<SecurityRecord>): boolean =>
  Number(security[flags[need]]) === 1

export const forWithdrawals: readonly Need[] = ['phone', 'email', 'google']
const forTradesBetweenMembers: readonly Need[] = ['phone', 'identity']

interface Rule {
  needs: readonly Need[]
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
export const deeds = {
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

export type Deed = keyof typeof deeds

export type Barrier =
  /** The app doesn't know yet how the account is secured. */
  | { is: 'unknown' }
  /** He has no log-in password, and needs one. */
  | { is: 'passwordless' }
  /** He can't prove enough who he is. */
  | { is: 'unproven' }
  /** Nothing leaves the account for so many seconds: its security settings were changed. */
  | { is: 'locked'; seconds: number }

/** What stands between a member and a deed. `needs` are others than the deed's own, all of them. */
export function barrierTo(
  deed: Deed,
  security: Partial<SecurityRecord>,
  needs?: readonly Need[],
): Barrier | undefined {
  const rule: Rule = needs ? { ...deeds[deed], needs, least: undefined } : deeds[deed]
  if (security.id === undefined) return { is: 'unknown' }
  if (rule.wantsPassword && security.loginPwdFlag === false) return { is: 'passwordless' }
  const met = rule.needs.filter((need) => isMet(need, security)).length
  if (met < (rule.least ?? rule.needs.length)) return { is: 'unproven' }
  const { allowWithdrawal, allowWithdrawalCountdown: seconds = 0 } = security
  return rule.isFree || (allowWithdrawal && seconds <= 0) ? undefined : { is: 'locked', seconds }
}
