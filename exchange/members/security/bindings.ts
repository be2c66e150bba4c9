import { security } from '@common/backend/security'
import type { ExchangeContext } from '../../core/frame'
import { isMail, phoneNamed, written } from '../auth/names'
import { no as refused } from '../auth/words'
import type { Account, Name } from '../register'
import { mayAdd, type SecurityBooks } from './books'
import { no } from './words'

/** Codes for a new number or address go there and hold for nothing else. */
const purpose = 'BIND'

/** The phone number and the mail address of an account: the first ones, and others in their place. */
export function bindingsArea(frame: ExchangeContext, { members, sessions, proofs }: SecurityBooks) {
  const { codes, tickets, puzzles } = proofs

  /** A thief who holds an unlocked phone must not make the account his own with a number of his. */
  function bindFirst(account: Account, name: Name, token?: string): void {
    members.bind(account, name)
    members.keepMoneyIn(account)
    sessions.endVerification(token)
  }

  frame.answerMember(security.sendBindSMS, ({ fields: { country, mobile, code }, member, token }) => {
    const phone = phoneNamed(mobile, country)
    if (!phone) return refused.badPhone
    if (!mayAdd(sessions, token)) return refused.notProven
    if (!puzzles.solved(purpose, mobile, code, member)) return refused.captchaFailed
    return members.byPhone(phone) ? refused.taken : codes.send(purpose, written({ phone }))
  })
  frame.answerMember(security.bindPhone, ({ fields: { country, mobile, verifyCode }, member, token }) => {
    const account = members.of(member)
    const phone = phoneNamed(mobile, country)
    if (!phone) return refused.badPhone
    if (account.phone) return no.phoneBound
    if (!mayAdd(sessions, token)) return refused.notProven
    if (members.byPhone(phone)) return refused.taken
    const refusal = codes.check(purpose, written({ phone }), verifyCode)
    return refusal ?? bindFirst(account, { phone }, token)
  })

  frame.answerMember(security.sendBindMail, ({ fields: { email }, token }) => {
    if (!isMail(email)) return refused.badMail
    if (!mayAdd(sessions, token)) return refused.notProven
    return members.byMail(email) ? refused.taken : codes.send(purpose, email)
  })
  frame.answerMember(
    security.checkBindMail,
    ({ fields: { email = '', code } }) =>
      codes.check(purpose, email, code) ?? { verifyCode: tickets.issue(purpose, email.toLowerCase()) },
  )
  frame.answerMember(security.bindMail, ({ fields: { email = '', verifyCode }, member, token }) => {
    const account = members.of(member)
    if (account.mail) return no.mailBound
    if (!mayAdd(sessions, token)) return refused.notProven
    if (members.byMail(email)) return refused.taken
    if (!tickets.take(purpose, email.toLowerCase(), verifyCode)) return refused.missingStep
    return bindFirst(account, { mail: email }, token)
  })

  /** The member has to come in again on all his phones, under the new name. */
  frame.answerMember(security.changeBinding, ({ fields: { type, value = '', code }, member, token }) => {
    if (!sessions.isVerified(token, 'CHANGE')) return refused.notProven
    const isNumber = type === 'PHONE'
    const name: Name = isNumber ? { phone: phoneNamed(value) } : { mail: isMail(value) ? value : undefined }
    if (!written(name)) return isNumber ? refused.badPhone : refused.badMail
    if (members.called(name)) return refused.taken
    const refusal = codes.check(purpose, written(name), code)
    if (refusal) return refusal
    const account = members.of(member)
    members.bind(account, name)
    members.keepMoneyIn(account)
    sessions.endAll(account)
    return undefined
  })
}
