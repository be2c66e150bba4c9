import { auth } from '@common/backend/account'
import type { Session } from '@common/records/member'
import { refuse } from '../../core/frame'
import type { ExchangeContext, Refusal } from '../../core/frame'
import type { Account, Members, Name } from '../register'
import { accountCodes } from '../accountCodes'
import type { Channel } from '../accountCodes'
import type { Proofs } from '../proofs'
import { codeAt } from '../proofs/authenticator'
import { checkPassword } from '../../core/secrets'
import type { Sessions } from '../../core/sessions'
import { longestName, phoneNamed, written } from './names'
import { secondSteps } from './secondStep'
import { no } from './words'

const triesWithoutCaptcha = 3
/** Of so many names it is known how often their password was wrong. */
const mostNames = 10_000

/** Gives a member his session. */
const enter = (account: Account, sessions: Sessions): Session => {
  const { token, key } = sessions.open(account, account.sessionLife)
  return { token, key, id: account.user.id }
}

/** The member has just typed a code, and needs no other one to add what the account hasn't got yet. */
export function enterWithCode(account: Account, sessions: Sessions): Session {
  const session = enter(account, sessions)
  sessions.verify(session.token, 'FIRST')
  return session
}

/** By password, with a second step where the account asks for one, or by code. */
export function loginArea(frame: ExchangeContext, members: Members, sessions: Sessions, proofs: Proofs) {
  const { codes, puzzles, captchas } = proofs
  const own = accountCodes(frame, members, proofs)
  const steps = secondSteps(members, proofs)
  const wrongPasswords = new Map<string, number>()

  /** A name whose password was wrong too often needs a proof that a person types it. */
  async function login(
    fields: { username?: string; password?: string; country?: string },
    isPerson: boolean,
  ): Promise<Session | Refusal> {
    const name = (fields.username ?? '').toLowerCase().slice(0, longestName)
    const tries = wrongPasswords.get(name) ?? 0
    if (tries >= triesWithoutCaptcha && !isPerson) return no.captchaFirst
    // Counted before the slow check, so that many tries at once don't slip through.
    wrongPasswords.set(name, tries + 1)
    const [first] = wrongPasswords.keys()
    if (wrongPasswords.size > mostNames && first !== undefined) wrongPasswords.delete(first)
    const account = members.called({ phone: phoneNamed(name, fields.country), mail: name })
    if (!account || !(await checkPassword(fields.password, account.password))) return no.wrongPassword
    wrongPasswords.delete(name)
    return account.security.loginVerified || account.authenticator
      ? secondStep(account)
      : enter(account, sessions)
  }

  function secondStep(account: Account, first?: Channel): Refusal {
    const { authenticator, user } = account
    if (authenticator)
      frame.log(`authenticator of ${user.username} shows ${codeAt(authenticator, frame.clock.now())}`)
    return refuse(no.oneMoreStep, 600, steps.begin(account, first))
  }

  frame.answer(auth.login, ({ fields }) =>
    login(fields, Boolean(fields.code) && puzzles.solved('LOGIN_VERIFY', fields.username, fields.code)),
  )
  frame.answer(auth.loginByCaptcha, ({ fields }) =>
    captchas.solved(fields.validate) ? login(fields, true) : no.captchaFailed,
  )

  frame.answer(auth.loginByCode, ({ fields: { way, reference = '', code } }) => {
    if (way === 'phone' || way === 'mail') {
      const name: Name = way === 'phone' ? { phone: phoneNamed(reference) } : { mail: reference }
      const account = members.called(name)
      if (!account) return no.unknownAccount
      const refusal = codes.check('LOGIN1', written(name), code)
      return refusal ?? (account.authenticator ? secondStep(account, way) : enterWithCode(account, sessions))
    }
    const step = steps.of(reference)
    if (!step) return no.secondStepOver
    const { account } = step
    const channel = way === 'phone2' ? 'phone' : 'mail'
    const refusal =
      way === 'google'
        ? own.checkShown(account, code)
        : step.takes(channel)
          ? own.check('LOGIN2', account, channel, code)
          : codes.wrong
    if (refusal) return refusal
    step.end()
    return enterWithCode(account, sessions)
  })
}
