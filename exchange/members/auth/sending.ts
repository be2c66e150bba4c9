/*
 * Sends codes by SMS or mail for purposes that differ in who may ask. A first log-in needs a known
 * name and a captcha, a second step needs its ticket, a change or closure needs a logged-in member
 * and a puzzle, and linking a new contact needs a session that is verified for changes.
 */
import { account } from '@common/backend/account'
import { refuse } from '../../core/context'
import type { Call, ExchangeContext, Refusal } from '../../core/context'
import { accountCodes } from '../accountCodes'
import type { Channel } from '../accountCodes'
import type { Members, Name } from '../register'
import type { Verifiers } from '../verification'
import { sessionEnded } from '../../core/sessions'
import type { Sessions } from '../../core/sessions'
import { isMail, parsePhone, nameKey } from './names'
import { createSecondSteps } from './secondStep'
import { errors } from './words'

type SendCode = Call<{ type: string; value: string; check?: string; validatetype: string }>

export function serveCodeRequests(
  context: ExchangeContext,
  members: Members,
  sessions: Sessions,
  verifiers: Verifiers,
) {
  const { codes, puzzles, captchas } = verifiers
  const memberCodes = accountCodes(context, members, verifiers)
  const steps = createSecondSteps(members, verifiers)
  const bad = (channel: Channel) => (channel === 'phone' ? errors.badPhone : errors.badMail)

  // Returns a refusal, or nothing if the code was sent.
  const send = (channel: Channel, { fields, member, token }: SendCode): Refusal | undefined => {
    const { type = '', value = '', check, validatetype } = fields
    // An invalid contact leaves the name empty instead of failing here, since `value` isn't a
    // contact for every purpose: for LOGIN2 it is a ticket.
    const name: Name =
      channel === 'phone' ? { phone: parsePhone(value) } : { mail: isMail(value) ? value : undefined }
    switch (type) {
      case 'LOGIN1': {
        const isHuman =
          validatetype === 'local' ? puzzles.isSolved('LOGIN1', value, check) : captchas.isSolved(check)
        if (!isHuman) return errors.captchaFailed
        return members.byName(name) ? codes.send(type, nameKey(name)) : errors.unknownAccount
      }
      case 'LOGIN2': {
        const step = steps.of(value)
        if (!step) return errors.secondStepOver
        // Uses the member's own limit, so that starting further logins doesn't allow more codes.
        return step.isAllowed(channel) ? memberCodes.send(type, step.account, channel) : bad(channel)
      }
      case 'CHANGE':
      case 'CLOSURE': {
        if (!member) return sessionEnded
        // No text was typed for this puzzle, so it is tied to the member instead.
        if (!puzzles.isSolved(type, undefined, check, member)) return errors.captchaFailed
        return memberCodes.send(type, member, channel)
      }
      case 'BIND': {
        if (!member) return sessionEnded
        // A code sent to the new contact shows that this contact is reachable, not that the
        // account's owner asks for it. The verified session has to show that.
        if (!sessions.isVerified(token, 'CHANGE')) return errors.verificationRequired
        // Goes before the lookup, as an empty key would otherwise be sent a code.
        if (!nameKey(name)) return bad(channel)
        return members.byName(name) ? errors.taken : codes.send(type, nameKey(name))
      }
      default:
        return refuse(`unknown purpose "${type}"`)
    }
  }

  context.answer(account.sendSMS, (call) => send('phone', call))
  context.answer(account.sendMail, (call) => send('mail', call))
}
