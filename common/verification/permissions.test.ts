/*
 * Checks what `missingRequirement` reports for a member who meets every rule, after one or two
 * fields of the record have been changed.
 */
import { expect, test } from 'vitest'
import type { SecurityRecord } from '../records/member'
import { missingRequirement, type ProtectedAction } from './permissions'

const member: Partial<SecurityRecord> = {
  id: 7,
  loginPwdFlag: true,
  phoneVerified: 1,
  emailVerified: 1,
  googleStatus: 0,
  realVerified: 1,
  allowWithdrawal: true,
  allowWithdrawalCountdown: 0,
}

// The member has two of the three channels, just enough for a withdrawal. Without mail one is
// left, which is too few, until the authenticator makes it two again. Purchases ignore the lock,
// and payments need no password.
test.each<[ProtectedAction, Partial<SecurityRecord>, string | undefined]>([
  ['withdrawal', {}, undefined],
  ['withdrawal', { id: undefined }, 'unknown'],
  ['withdrawal', { loginPwdFlag: false }, 'passwordless'],
  ['withdrawal', { emailVerified: 0 }, 'unverified'],
  ['withdrawal', { emailVerified: 0, googleStatus: 1 }, undefined],
  ['withdrawal', { allowWithdrawal: false }, 'locked'],
  ['sendToMember', { allowWithdrawalCountdown: 60 }, 'locked'],
  ['payment', { loginPwdFlag: false, emailVerified: 0 }, undefined],
  ['payment', { phoneVerified: 0 }, 'unverified'],
  ['payment', { allowWithdrawal: false }, 'locked'],
  ['sale', { realVerified: 0 }, 'unverified'],
  ['sale', { allowWithdrawal: false }, 'locked'],
  ['release', { allowWithdrawal: false }, 'locked'],
  ['purchase', { allowWithdrawal: false }, undefined],
])('for a %s with %o, %s is missing', (action, change, missing) => {
  expect(missingRequirement(action, { ...member, ...change })?.is).toBe(missing)
})

test('checks other requirements if they are given', () => {
  // A purchase normally requires the identity, so the first result shows that the given list
  // replaces the usual one. The second shows that all of the list has to be met.
  const security = { ...member, realVerified: 0 } as const
  expect(missingRequirement('purchase', security, ['phone'])).toBeUndefined()
  expect(missingRequirement('purchase', security, ['phone', 'google'])?.is).toBe('unverified')
})
