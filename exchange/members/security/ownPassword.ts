import type { Clock } from '../../core/clock'
import type { Refusal } from '../../core/context'
import { checkPassword } from '../../core/secrets'
import { noFailedAttempts, addFailedAttempt } from '../verification/failedAttempts'
import type { Account } from '../register'
import { errors } from './words'

const attemptFields = { password: 'passwordAttempts', transactionPassword: 'transactionAttempts' } as const

/** Limits the attempts, as the phone may be stolen. */
export async function checkOwnPassword(
  account: Account,
  which: keyof typeof attemptFields,
  password: string | undefined,
  clock: Pick<Clock, 'now'>,
): Promise<Refusal | undefined> {
  const attempts = account[attemptFields[which]] ?? noFailedAttempts
  if (clock.now() < attempts.blockedUntil) return errors.tooManyPasswords
  // Counted before the slow check, so that parallel attempts don't bypass the limit.
  account[attemptFields[which]] = addFailedAttempt(attempts, clock.now())
  if (!(await checkPassword(password, account[which]))) return errors.wrongPassword
  account[attemptFields[which]] = undefined
  return undefined
}
