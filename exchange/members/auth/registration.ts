/*
 * Registers members by phone or mail. A client proves to be human, gets a code, exchanges it for a
 * ticket, and sends the ticket along with the password and an optional invitation. `nameKey` ties
 * these requests together, so a ticket issued for one contact doesn't register another. The new
 * member is reported to `onRegistered` and logged in at once.
 */
import { auth } from '@common/backend/account'
import { brokenPasswordRule } from '@common/verification/passwords'
import type { Session } from '@common/records/member'
import { countryNamed } from '../countries'
import type { ExchangeContext, Refusal } from '../../core/context'
import type { Account, Members, Name } from '../register'
import type { Verifiers } from '../verification'
import { hashPassword } from '../../core/secrets'
import type { Sessions } from '../../core/sessions'
import { openSessionByCode } from './login'
import { isMail, parsePhone, nameKey } from './names'
import { errors } from './words'

/**
 * `code` holds the ticket from the code check, not the code that was sent; `promotion` is another
 * member's invitation.
 */
interface Form {
  country?: string
  code?: string
  promotion?: string
  password?: string
  luckyMoneyKey?: string
}

interface Dependencies {
  onRegistered(newcomer: Account): void
  /** The sender of the red packet that has brought the new member. */
  findHost(luckyMoneyKey?: string): number | undefined
}

export function serveRegistration(
  context: ExchangeContext,
  members: Members,
  sessions: Sessions,
  verifiers: Verifiers,
  { onRegistered, findHost }: Dependencies,
) {
  const { codes, tickets, puzzles, captchas } = verifiers

  // A non-empty `check` selects the puzzle, otherwise the captcha is asked. Whether the name is
  // taken is told after that proof.
  const sendCode = (name: Name, typed: string | undefined, proof: { check?: string; validate?: string }) => {
    const isHuman = proof.check
      ? puzzles.isSolved('REGISTER', typed, proof.check)
      : captchas.isSolved(proof.validate)
    if (!isHuman) return errors.captchaFailed
    return members.byName(name) ? errors.accountExists : codes.send('REGISTER', nameKey(name))
  }

  async function register(name: Name, form: Form): Promise<Session | Refusal> {
    const country = countryNamed(form.country)
    // A phone that can't be parsed leaves the key empty: `{ phone: undefined }` gives ''.
    if (!nameKey(name) || !country) return errors.missingStep
    if (!form.password || brokenPasswordRule(form.password)) return errors.weakPassword
    // No invitation is fine, but a wrong one is refused rather than dropped, so the inviter isn't
    // lost unnoticed.
    const host = form.promotion ? members.byPromotion(form.promotion) : undefined
    if (form.promotion && !host) return errors.unknownInvite
    const password = await hashPassword(form.password)
    // No more waiting from here on, so that a ticket can't be used by two requests at once.
    if (members.byName(name)) return errors.accountExists
    // Consumed after the other checks, so that a refusal for a weak password or a bad invitation
    // leaves the ticket for another try.
    if (!tickets.consume('REGISTER', nameKey(name), form.code)) return errors.missingStep
    // With both an invitation and a red packet, the invitation decides `invitedBy`.
    const account = members.add({
      ...name,
      password,
      country,
      invitedBy: host?.user.id ?? findHost(form.luckyMoneyKey),
    })
    onRegistered(account)
    return openSessionByCode(account, sessions)
  }

  context.answer(auth.checkInvite, ({ fields }) =>
    members.byPromotion(fields.code ?? '') ? undefined : errors.unknownInvite,
  )
  context.answer(auth.registerSendSMS, ({ fields }) => {
    const phone = parsePhone(fields.phone, fields.country)
    return phone ? sendCode({ phone }, fields.phone, fields) : errors.badPhone
  })
  context.answer(auth.registerSendMail, ({ fields }) =>
    isMail(fields.email) ? sendCode({ mail: fields.email }, fields.email, fields) : errors.badMail,
  )
  context.answer(auth.checkRegisterCode, ({ fields: { type, mobile, email, country, registCode } }) => {
    const target = nameKey(type === '1' ? { phone: parsePhone(mobile, country) } : { mail: email })
    return codes.check('REGISTER', target, registCode) ?? { verifyCode: tickets.issue('REGISTER', target) }
  })
  context.answer(auth.registerPhone, ({ fields }) =>
    register({ phone: parsePhone(fields.phone, fields.country) }, fields),
  )
  context.answer(auth.registerMail, ({ fields }) => register({ mail: fields.email }, fields))
}
