import { security } from '@common/backend/security'
import type { Frame } from '../../frame/frame'
import { countryNamed } from '../countries'
import { isMail, isPhone } from '../entrance/names'
import { no as refused } from '../entrance/words'
import type { PhoneNumber } from '../register'
import type { SecurityBooks } from './books'
import { no } from './words'

/** Codes for a new number or address go there and hold for nothing else. */
const purpose = 'BIND'
const written = ({ areaCode, number }: PhoneNumber) => `${areaCode}-${number}`

/** The phone number and the mail address of an account: the first ones, and others in their place. */
export function bindingsArea(frame: Frame, { members, sessions, proofs }: SecurityBooks) {
  const { codes, tickets, puzzles } = proofs

  function phoneOf(country?: string, number?: string): PhoneNumber | undefined {
    const areaCode = countryNamed(country)?.areacode
    return areaCode && isPhone(number) ? { areaCode, number } : undefined
  }

  frame.answerMember(security.sendBindSMS, ({ fields: { country, mobile, code }, member }) => {
    const phone = phoneOf(country, mobile)
    if (!phone) return refused.badPhone
    if (!puzzles.solved(purpose, mobile, code, member)) return refused.captchaFailed
    return members.byPhone(phone.number) ? refused.taken : codes.send(purpose, written(phone))
  })
  frame.answerMember(security.bindPhone, ({ fields: { country, mobile, verifyCode }, member }) => {
    const account = members.of(member)
    const phone = phoneOf(country, mobile)
    if (!phone) return refused.badPhone
    if (account.phone) return no.phoneBound
    if (members.byPhone(phone.number)) return refused.taken
    const refusal = codes.check(purpose, written(phone), verifyCode)
    if (!refusal) members.bind(account, { phone })
    return refusal
  })

  frame.answerMember(security.sendBindMail, ({ fields: { email } }) => {
    if (!isMail(email)) return refused.badMail
    return members.byMail(email) ? refused.taken : codes.send(purpose, email)
  })
  frame.answerMember(
    security.checkBindMail,
    ({ fields: { email = '', code } }) =>
      codes.check(purpose, email, code) ?? { verifyCode: tickets.issue(purpose, email.toLowerCase()) },
  )
  frame.answerMember(security.bindMail, ({ fields: { email = '', verifyCode }, member }) => {
    const account = members.of(member)
    if (account.mail) return no.mailBound
    if (members.byMail(email)) return refused.taken
    if (!tickets.take(purpose, email.toLowerCase(), verifyCode)) return refused.missingStep
    members.bind(account, { mail: email })
    return undefined
  })

  /** Whoever was logged in has to come in again, under the new name. */
  frame.answerMember(security.changeBinding, ({ fields: { type, value = '', code }, member, token }) => {
    if (sessions.of(token)?.provenFor !== 'CHANGE') return refused.notProven
    const [areaCode = '', number = ''] = value.split('-')
    const isNumber = type === 'PHONE'
    if (isNumber && !isPhone(number)) return refused.badPhone
    if (!isNumber && !isMail(value)) return refused.badMail
    if (isNumber ? members.byPhone(number) : members.byMail(value)) return refused.taken
    const refusal = codes.check(purpose, value, code)
    if (refusal) return refusal
    const account = members.of(member)
    members.bind(account, isNumber ? { phone: { areaCode, number } } : { mail: value })
    members.keepMoneyIn(account)
    sessions.endAll(account)
    return undefined
  })
}
