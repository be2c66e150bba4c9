import type { SecurityRecord } from '../records/member'
import type { SharedKey } from '../texts/translate'

export type Requirement = 'phone' | 'email' | 'google' | 'identity'

const flags = {
  phone: 'phoneVerified',
  email: 'emailVerified',
  google: 'googleStatus',
  identity: 'realVerified',
} as const satisfies Record<Requirement, keyof SecurityRecord>

export const isMet = (requirement: Requirement, security: Partial<SecurityRecord>): boolean =>
  Number(security[flags[requirement]]) === 1

export const forWithdrawals: readonly Requirement[] = ['phone', 'email', 'google']
const forC2cTrades: readonly Requirement[] = ['phone', 'identity']

interface Rule {
  requirements: readonly Requirement[]
  /** How many of `requirements` have to be met. By default all. */
  minMet?: number
  requiresPassword?: true
  ignoresLock?: true
  title?: SharedKey
}

const anyTwo = { requirements: forWithdrawals, minMet: 2 }
const c2cTrade = {
  requirements: forC2cTrades,
  title: 'allVerificationRequirementsCanFaCoinTrade',
} as const

export const protectedActions = {
  withdrawal: { ...anyTwo, requiresPassword: true },
  sendToMember: { ...anyTwo, requiresPassword: true },
  /** To a merchant whose payment code was scanned. */
  payment: { requirements: ['phone'] },
  /** To a phone number. */
  remittance: anyTwo,
  redPacket: { ...anyTwo, title: 'firstValidate' },
  // C2C and at the desks.
  sale: c2cTrade,
  purchase: { ...c2cTrade, ignoresLock: true },
  /** Opening the C2C market on the side that sells. */
  market: { requirements: [], requiresPassword: true, ignoresLock: true },
  /** Releasing the coins of a C2C order. */
  release: { requirements: [] },
} as const satisfies Record<string, Rule>

export type ProtectedAction = keyof typeof protectedActions

export type MissingRequirement =
  | { is: 'unknown' }
  | { is: 'passwordless' }
  | { is: 'unverified' }
  /** Withdrawals are locked for this time after a change of the security settings. */
  | { is: 'locked'; seconds: number }

/** Returns why a member can't do something. `requirements` replace those of the action, and all have to be met. */
export function missingRequirement(
  action: ProtectedAction,
  security: Partial<SecurityRecord>,
  requirements?: readonly Requirement[],
): MissingRequirement | undefined {
  const rule: Rule = requirements
    ? { ...protectedActions[action], requirements, minMet: undefined }
    : protectedActions[action]
  if (security.id === undefined) return { is: 'unknown' }
  if (rule.requiresPassword && security.loginPwdFlag === false) return { is: 'passwordless' }
  const metCount = rule.requirements.filter((requirement) => isMet(requirement, security)).length
  if (metCount < (rule.minMet ?? rule.requirements.length)) return { is: 'unverified' }
  const { allowWithdrawal, allowWithdrawalCountdown: seconds = 0 } = security
  return rule.ignoresLock || (allowWithdrawal && seconds <= 0) ? undefined : { is: 'locked', seconds }
}
