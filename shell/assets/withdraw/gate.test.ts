/*
 * Checks which barrier a member meets first on the way to a withdrawal, and how the remaining
 * waiting time is split into hours and minutes.
 */
import type { CoinNetwork } from '@common/records/wallets'
import { expect, test } from 'vitest'
import { barrierToSending, barrierToWithdrawing, waitingTime } from './gate'

/**
 * Phone and email are exactly the two proofs needed, so losing one of them makes the member
 * `unproven`.
 */
const member = {
  loginPwdFlag: true,
  phoneVerified: 1,
  emailVerified: 1,
  googleStatus: 0,
  allowWithdrawal: true,
  allowWithdrawalCountdown: 0,
} as const
/**
 * One open network is enough for Tether, while Ripple has none.
 */
const networks = [
  { coinName: 'Tether', isWithdraw: 'IS_FALSE' },
  { coinName: 'Tether', isWithdraw: 'IS_TRUE' },
  { coinName: 'Ripple', isWithdraw: 'IS_FALSE' },
] as CoinNetwork[]

test.each([
  [member, 'Tether', undefined],
  [{}, 'Tether', 'unknown'],
  [{ ...member, loginPwdFlag: false }, 'Tether', 'passwordless'],
  [{ ...member, emailVerified: 0 as const }, 'Tether', 'unproven'],
  [{ ...member, allowWithdrawalCountdown: 60 }, 'Tether', 'locked'],
  [{ ...member, allowWithdrawal: false }, 'Tether', 'locked'],
  [member, 'Ripple', 'closed'],
  [member, 'Unheard-of', 'closed'],
])('%o with %s is %s', (security, coin, barrier) => {
  expect(barrierToWithdrawing(security, networks, coin)?.is).toBe(barrier)
})

test('members are paid while withdrawals are locked', () => {
  expect(barrierToSending({ ...member, allowWithdrawal: false })).toBeUndefined()
})

// Seconds are cut to whole minutes, but never below one, so 30 gives 1 minute. Hours don't turn
// into days: 90,000 seconds are 1500 minutes, or 25 hours.
test.each([
  [5400, 1, 30],
  [3600, 1, 0],
  [30, 0, 1],
  [0, 0, 1],
  [86_400, 24, 0],
  [90_000, 25, 0],
])('%i seconds are %i hours and %i minutes', (seconds, hours, minutes) => {
  expect(waitingTime(seconds)).toEqual({ hours, minutes })
})
