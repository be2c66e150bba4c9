/*
 * Lets a member set a new password in three steps: a solved puzzle gets a code sent, the code is
 * exchanged for a ticket, and the ticket pays for the new password. Each step works out the name
 * again from its own fields, and `nameKey` gives codes and tickets the same key for it. A password
 * change cancels resets that are still under way.
 */
import { auth } from '@common/backend/account'
import { brokenPasswordRule } from '@common/verification/passwords'
import type { ExchangeContext } from '../../core/context'
import { channels, revokeCodes, contactOf } from '../accountCodes'
import type { Members, Name } from '../register'
import type { Verifiers } from '../verification'
import { hashPassword } from '../../core/secrets'
import type { Sessions } from '../../core/sessions'
import { parsePhone, nameKey } from './names'
import { isSecondStepOf } from './secondStep'
import { errors } from './words'

export function servePasswordRecovery(
  context: ExchangeContext,
  members: Members,
  sessions: Sessions,
  verifiers: Verifiers,
) {
  const { codes, tickets, puzzles } = verifiers

  // A pending reset must not replace a newer password.
  members.onSecurityChange((account, change) => {
    if (change !== 'password') return
    const names = channels.map((channel) => contactOf(account, channel))
    revokeCodes(account, verifiers)
    // Second steps under way end too, since they may have begun with the old password.
    tickets.revoke((about) => names.includes(about) || isSecondStepOf(account, about))
  })

  /** `typed` is the name as entered, which the puzzle was solved for. */
  const sendCode = (name: Name, typed?: string, check?: string) => {
    if (!puzzles.isSolved('RESET', typed, check)) return errors.captchaFailed
    return members.byName(name) ? codes.send('RESET', nameKey(name)) : errors.unknownAccount
  }
  // `check` returns a refusal or nothing; nothing leads on to the ticket, which the client sends
  // back as `smsCode`.
  const checkCode = (name: Name, code?: string) =>
    codes.check('RESET', nameKey(name), code) ?? { verifyCode: tickets.issue('RESET', nameKey(name)) }

  context.answer(auth.resetSendSMS, ({ fields: { mobile, country, check } }) =>
    sendCode({ phone: parsePhone(mobile, country) }, mobile, check),
  )
  context.answer(auth.resetSendMail, ({ fields: { email, check } }) =>
    sendCode({ mail: email }, email, check),
  )
  context.answer(auth.checkResetSMS, ({ fields: { mobile, country, code } }) =>
    checkCode({ phone: parsePhone(mobile, country) }, code),
  )
  context.answer(auth.checkResetMail, ({ fields: { email, code } }) => checkCode({ mail: email }, code))

  context.answer(auth.resetPassword, async ({ fields }) => {
    const { type, mobile, email, country } = fields
    const name: Name = type === '1' ? { phone: parsePhone(mobile, country) } : { mail: email }
    const account = members.byName(name)
    if (!account) return errors.missingStep
    if (!fields.newPassWord || brokenPasswordRule(fields.newPassWord)) return errors.weakPassword
    // Hashing waits, so it comes before the ticket is consumed. From there to the end nothing
    // waits, and a second request with the same ticket is refused.
    const password = await hashPassword(fields.newPassWord)
    if (!tickets.consume('RESET', nameKey(name), fields.smsCode)) return errors.missingStep
    members.setPassword(account, password, name.phone ? 'phone' : 'mail')
    // Sessions opened before the reset must not outlive the old password.
    sessions.endAll(account)
  })
}
