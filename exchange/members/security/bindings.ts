/*
 * Registers the handlers with which a logged-in member links a first phone number or mail address,
 * or replaces one. For a first contact, a send handler checks the session and whether the contact
 * is free before a code goes out, and the bind handler asks both again, as either may have changed
 * in between. A phone is bound with the code itself, whereas a mail code is first traded for a
 * ticket. Both ways end in bindFirst; a replacement ends the account's sessions instead.
 */
import { security } from '@common/backend/security'
import type { ExchangeContext } from '../../core/context'
import { isMail, parsePhone, nameKey } from '../auth/names'
import { errors as authErrors } from '../auth/words'
import type { Account, Name } from '../register'
import { canAddContact, type Dependencies } from './dependencies'
import { errors } from './words'

/** Codes for a new number or address are sent there, and are valid for nothing else. */
const purpose = 'BIND'

export function serveBindings(context: ExchangeContext, { members, sessions, verifiers }: Dependencies) {
  const { codes, tickets, puzzles } = verifiers

  /** Locks withdrawals, because a thief with an unlocked phone could add their own number. */
  function bindFirst(account: Account, name: Name, token?: string): void {
    members.bind(account, name)
    members.lockWithdrawals(account)
    // One verification is good for one new contact; the next one needs a new proof.
    sessions.endVerification(token)
  }

  context.answerMember(security.sendBindSMS, ({ fields: { country, mobile, code }, member, token }) => {
    const phone = parsePhone(mobile, country)
    if (!phone) return authErrors.badPhone
    if (!canAddContact(sessions, token)) return authErrors.verificationRequired
    // Looked up by the number as typed, not as parsed, so the puzzle must have been solved for
    // exactly this text.
    if (!puzzles.isSolved(purpose, mobile, code, member)) return authErrors.captchaFailed
    return members.byPhone(phone) ? authErrors.taken : codes.send(purpose, nameKey({ phone }))
  })
  context.answerMember(security.bindPhone, ({ fields: { country, mobile, verifyCode }, member, token }) => {
    const account = members.of(member)
    const phone = parsePhone(mobile, country)
    if (!phone) return authErrors.badPhone
    if (account.phone) return errors.phoneBound
    if (!canAddContact(sessions, token)) return authErrors.verificationRequired
    if (members.byPhone(phone)) return authErrors.taken
    // The key has to be built as in sendBindSMS, or the code isn't found. Asked last, so that the
    // refusals above don't touch the code.
    const refusal = codes.check(purpose, nameKey({ phone }), verifyCode)
    return refusal ?? bindFirst(account, { phone }, token)
  })

  context.answerMember(security.sendBindMail, ({ fields: { email }, token }) => {
    if (!isMail(email)) return authErrors.badMail
    if (!canAddContact(sessions, token)) return authErrors.verificationRequired
    return members.byMail(email) ? authErrors.taken : codes.send(purpose, email)
  })
  context.answerMember(
    security.checkBindMail,
    ({ fields: { email = '', code } }) =>
      codes.check(purpose, email, code) ?? { verifyCode: tickets.issue(purpose, email.toLowerCase()) },
  )
  context.answerMember(security.bindMail, ({ fields: { email = '', verifyCode }, member, token }) => {
    const account = members.of(member)
    if (account.mail) return errors.mailBound
    if (!canAddContact(sessions, token)) return authErrors.verificationRequired
    if (members.byMail(email)) return authErrors.taken
    // The ticket was issued for the address in small letters, so it is looked up the same way.
    if (!tickets.consume(purpose, email.toLowerCase(), verifyCode)) return authErrors.missingStep
    return bindFirst(account, { mail: email }, token)
  })

  context.answerMember(security.changeBinding, ({ fields: { type, value = '', code }, member, token }) => {
    // Stricter than canAddContact: a recent registration or login by code isn't enough to replace
    // a contact.
    if (!sessions.isVerified(token, 'CHANGE')) return authErrors.verificationRequired
    const isNumber = type === 'PHONE'
    // Any type but PHONE is taken as mail. A value that can't be read leaves the field undefined,
    // which the nameKey check below turns into a refusal.
    const name: Name = isNumber ? { phone: parsePhone(value) } : { mail: isMail(value) ? value : undefined }
    if (!nameKey(name)) return isNumber ? authErrors.badPhone : authErrors.badMail
    if (members.byName(name)) return authErrors.taken
    const refusal = codes.check(purpose, nameKey(name), code)
    if (refusal) return refusal
    const account = members.of(member)
    members.bind(account, name)
    members.lockWithdrawals(account)
    sessions.endAll(account)
    return undefined
  })
}
