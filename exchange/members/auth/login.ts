/*
 * Answers log-ins by password and by code, and turns a passed check into a session or into a
 * request for a second step. That request carries a ticket, which comes back as the `reference` of
 * a log-in by code and leads to the waiting account. Counts of wrong passwords live in memory,
 * shared by the log-ins with and without a captcha. Sessions opened after a code are marked as
 * verified, those opened by a password alone are not.
 */
import { auth } from '@common/backend/account'
import type { Session } from '@common/records/member'
import { refuse } from '../../core/context'
import type { ExchangeContext, Refusal } from '../../core/context'
import type { Account, Members, Name } from '../register'
import { accountCodes } from '../accountCodes'
import type { Channel } from '../accountCodes'
import type { Verifiers } from '../verification'
import { codeAt } from '../verification/authenticator'
import { checkPassword } from '../../core/secrets'
import type { Sessions } from '../../core/sessions'
import { maxNameLength, parsePhone, nameKey } from './names'
import { createSecondSteps } from './secondStep'
import { errors } from './words'

const maxAttemptsWithoutCaptcha = 3
const maxNames = 10_000

const openSession = (account: Account, sessions: Sessions): Session => {
  const { token, key } = sessions.open(account, account.sessionLifetimeMs)
  return { token, key, id: account.user.id }
}

/** Opens a session that may add missing contacts, as the member has just entered a code. */
export function openSessionByCode(account: Account, sessions: Sessions): Session {
  const session = openSession(account, sessions)
  sessions.verify(session.token, 'FIRST')
  return session
}

export function serveLogin(
  context: ExchangeContext,
  members: Members,
  sessions: Sessions,
  verifiers: Verifiers,
) {
  const { codes, puzzles, captchas } = verifiers
  const memberCodes = accountCodes(context, members, verifiers)
  const steps = createSecondSteps(members, verifiers)
  const wrongPasswords = new Map<string, number>()

  /** After several wrong passwords, a captcha is required. */
  async function login(
    fields: { username?: string; password?: string; country?: string },
    hasCaptcha: boolean,
  ): Promise<Session | Refusal> {
    // Cutting the name bounds the size of a key. A missing name becomes '', so such requests share
    // one count.
    const name = (fields.username ?? '').toLowerCase().slice(0, maxNameLength)
    const tries = wrongPasswords.get(name) ?? 0
    if (tries >= maxAttemptsWithoutCaptcha && !hasCaptcha) return errors.captchaFirst
    // Counted before the slow check, so that parallel attempts don't bypass the limit.
    wrongPasswords.set(name, tries + 1)
    // A Map keeps insertion order, and setting a known name again doesn't move it. The 10,001st
    // name thus drops the one that was added first, not the one just counted.
    const [first] = wrongPasswords.keys()
    if (wrongPasswords.size > maxNames && first !== undefined) wrongPasswords.delete(first)
    const account = members.byName({ phone: parsePhone(name, fields.country), mail: name })
    if (!account || !(await checkPassword(fields.password, account.password))) return errors.wrongPassword
    // Reached with the right password, so the count starts again from 0 even if a second step
    // follows.
    wrongPasswords.delete(name)
    return account.security.loginVerified || account.authenticator
      ? secondStep(account)
      : openSession(account, sessions)
  }

  function secondStep(account: Account, first?: Channel): Refusal {
    const { authenticator, user } = account
    if (authenticator)
      context.log(`authenticator of ${user.username} shows ${codeAt(authenticator, context.clock.now())}`)
    return refuse(errors.secondStepRequired, 600, steps.begin(account, first))
  }

  // An unsolved puzzle isn't refused here: it counts as no captcha, which matters from the fourth
  // attempt on.
  context.answer(auth.login, ({ fields }) =>
    login(fields, Boolean(fields.code) && puzzles.isSolved('LOGIN_VERIFY', fields.username, fields.code)),
  )
  context.answer(auth.loginByCaptcha, ({ fields }) =>
    captchas.isSolved(fields.validate) ? login(fields, true) : errors.captchaFailed,
  )

  context.answer(auth.loginByCode, ({ fields: { way, reference = '', code } }) => {
    if (way === 'phone' || way === 'mail') {
      const name: Name = way === 'phone' ? { phone: parsePhone(reference) } : { mail: reference }
      const account = members.byName(name)
      if (!account) return errors.unknownAccount
      // No refusal means that the code was right. The channel goes along to the second step, which
      // then asks for another proof.
      const refusal = codes.check('LOGIN1', nameKey(name), code)
      return (
        refusal ?? (account.authenticator ? secondStep(account, way) : openSessionByCode(account, sessions))
      )
    }
    const step = steps.of(reference)
    if (!step) return errors.secondStepOver
    const { account } = step
    // Also 'mail' for an authenticator code, where the channel isn't used.
    const channel = way === 'phone2' ? 'phone' : 'mail'
    const refusal =
      way === 'google'
        ? memberCodes.checkAuthenticator(account, code)
        : step.isAllowed(channel)
          ? memberCodes.check('LOGIN2', account, channel, code)
          : codes.wrong
    // The ticket ends after the right code, so a mistyped one doesn't end the step here.
    if (refusal) return refusal
    step.end()
    return openSessionByCode(account, sessions)
  })
}
