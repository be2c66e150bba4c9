import { security } from '@common/backend/security'
import { brokenPasswordRule, isTransactionPassword } from '@common/verification/passwords'
import type { ExchangeContext } from '../../core/frame'
import { hashPassword } from '../../core/secrets'
import { no as refused } from '../auth/words'
import { channels, targetOf } from '../accountCodes'
import { mayAdd, type SecurityBooks } from './books'
import { checkOwnPassword } from './ownPassword'
import { no } from './words'

/** The password that lets a member in, and the one with which he pays. */
export function passwordsArea(frame: ExchangeContext, { members, sessions, own }: SecurityBooks) {
  frame.answerMember(security.sendPasswordSMS, ({ member }) => own.send('PASSWORD', member, 'phone'))
  frame.answerMember(security.sendPasswordMail, ({ member }) => own.send('PASSWORD', member, 'mail'))

  /** Asks for a code from all that is bound. A slip costs none of them. */
  frame.answerMember(security.changePassword, async ({ fields, member }) => {
    const { oldPassWord, newPassWord = '', code, phoneCode } = fields
    const account = members.of(member)
    const given = { phone: phoneCode, mail: code }
    const wanted = channels.filter((channel) => targetOf(account, channel))
    if (!wanted.every((channel) => own.isRight('PASSWORD', member, channel, given[channel]))) return own.wrong
    const refusal = await checkOwnPassword(account, 'password', oldPassWord, frame.clock)
    if (refusal) return refusal
    if (newPassWord === oldPassWord) return no.samePassword
    if (brokenPasswordRule(newPassWord)) return refused.weakPassword
    const password = await hashPassword(newPassWord)
    // From here on nothing waits: of two requests with the same codes the second finds them used.
    for (const channel of wanted) if (own.check('PASSWORD', member, channel, given[channel])) return own.wrong
    members.setPassword(account, password)
    sessions.endAll(account)
    return undefined
  })

  frame.answerMember(security.setPassword, async ({ fields: { password = '' }, member, token }) => {
    const account = members.of(member)
    if (account.password) return no.hasPassword
    // Members who close their account have just typed a code for that, and need a password to go on.
    if (!mayAdd(sessions, token) && !sessions.isVerified(token, 'CLOSURE')) return refused.notProven
    if (brokenPasswordRule(password)) return refused.weakPassword
    const hashed = await hashPassword(password)
    if (account.password) return no.hasPassword
    members.setPassword(account, hashed)
    return undefined
  })

  frame.answerMember(security.sendTransactionCode, ({ member }) => own.send('PAYMENT', member, 'phone'))
  frame.answerMember(security.setTransactionPassword, async ({ fields: { jyPassword = '' }, member }) => {
    const account = members.of(member)
    if (!isTransactionPassword(jyPassword)) return no.weakTransactionPassword
    const hashed = await hashPassword(jyPassword)
    if (account.transactionPassword) return no.hasPassword
    account.transactionPassword = hashed
    account.security.fundsVerified = 1
    return undefined
  })
  frame.answerMember(security.updateTransactionPassword, async ({ fields, member }) => {
    const account = members.of(member)
    const { newPassword = '', oldPassword } = fields
    if (!isTransactionPassword(newPassword)) return no.weakTransactionPassword
    const refusal = await checkOwnPassword(account, 'transactionPassword', oldPassword, frame.clock)
    if (!refusal) account.transactionPassword = await hashPassword(newPassword)
    return refusal
  })
  frame.answerMember(security.resetTransactionPassword, async ({ fields, member }) => {
    const { newPassword = '', code } = fields
    if (!isTransactionPassword(newPassword)) return no.weakTransactionPassword
    const hashed = await hashPassword(newPassword)
    const refusal = own.check('PAYMENT', member, 'phone', code)
    if (!refusal) members.of(member).transactionPassword = hashed
    return refusal
  })
}
