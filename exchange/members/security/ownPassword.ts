import type { Clock } from '../../core/clock'
import type { Refusal } from '../../core/frame'
import { checkPassword } from '../../core/secrets'
import { noSlips, oneMore } from '../verification/failedAttempts'
import type { Account } from '../register'
import { no } from './words'

/** Where the slips with either password of an account are counted. */
const slipsWith = { password: 'passwordSlips', transactionPassword: 'transactionSlips' } as const

/**
 * What is wrong with the password that a caller says who is logged in already. It may be a thief with an unlocked
 * phone: he doesn't get to try one after the other.
 */
export async function checkOwnPassword(
  account: Account,
  which: keyof typeof slipsWith,
  password: string | undefined,
  clock: Pick<Clock, 'now'>,
): Promise<Refusal | undefined> {
  const slips = account[slipsWith[which]] ?? noSlips
  if (clock.now() < slips.restUntil) return no.tooManyPasswords
  // Counted before the slow check, so that many tries at once don't slip through.
  account[slipsWith[which]] = oneMore(slips, clock.now())
  if (!(await checkPassword(password, account[which]))) return no.wrongPassword
  account[slipsWith[which]] = undefined
  return undefined
}
