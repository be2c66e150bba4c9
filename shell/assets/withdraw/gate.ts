import type { SecurityRecord } from '@common/records/member'
import type { CoinNetwork } from '@common/records/wallets'

/** What stands between a member and a withdrawal. */
export type Barrier =
  /** Nobody knows yet how the account is secured. */
  | { is: 'unknown' }
  /** He has no password, and needs one. */
  | { is: 'passwordless' }
  /** He can't prove often enough who he is. */
  | { is: 'unproven' }
  /** For so many seconds. */
  | { is: 'locked'; seconds: number }
  /** The coin can't leave on any of its chains. */
  | { is: 'closed' }

type Security = Partial<
  Pick<
    SecurityRecord,
    | 'loginPwdFlag'
    | 'phoneVerified'
    | 'emailVerified'
    | 'googleStatus'
    | 'allowWithdrawal'
    | 'allowWithdrawalCountdown'
  >
>

const neededProofs = 2

/** What money needs that leaves in any way. */
export function barrierToSelling(security: Security): Barrier | undefined {
  if (!Object.keys(security).length) return { is: 'unknown' }
  return security.loginPwdFlag === false ? { is: 'passwordless' } : undefined
}

/** What it needs to go to somebody else. */
export function barrierToSending(security: Security): Barrier | undefined {
  const barrier = barrierToSelling(security)
  if (barrier) return barrier
  const proofs = [security.phoneVerified, security.emailVerified, security.googleStatus]
  return proofs.filter(Boolean).length < neededProofs ? { is: 'unproven' } : undefined
}

/** What a withdrawal on a chain needs besides. */
export function barrierToWithdrawing(
  security: Security,
  networks: readonly CoinNetwork[],
  coinName: string,
): Barrier | undefined {
  const barrier = barrierToSending(security)
  if (barrier) return barrier
  const { allowWithdrawal, allowWithdrawalCountdown: seconds = 0 } = security
  if (!allowWithdrawal || seconds > 0) return { is: 'locked', seconds }
  const isOpen = networks.some((each) => each.coinName === coinName && each.isWithdraw === 'IS_TRUE')
  return isOpen ? undefined : { is: 'closed' }
}

/** Whole hours and minutes that somebody still has to wait, at least one minute. */
export function waitingTime(seconds: number): { hours: number; minutes: number } {
  const minutes = Math.max(1, Math.floor(seconds / 60))
  return { hours: Math.floor(minutes / 60), minutes: minutes % 60 }
}
