/*
 * Registers the handlers for the login password and the separate transaction password. Replacing a
 * login password takes the old one and codes, while setting a first one takes a recent
 * verification. A transaction password is replaced with the old one or reset with a code to the
 * phone. Hashing is slow and lets other requests run meanwhile, so several handlers look at codes
 * or existing passwords after it, right before they store the hash.
 */
import { security } from '@common/backend/security'
import { brokenPasswordRule, isTransactionPassword } from '@common/verification/passwords'
import type { ExchangeContext } from '../../core/context'
import { hashPassword } from '../../core/secrets'
import { errors as authErrors } from '../auth/words'
import { channels, contactOf } from '../accountCodes'
import { canAddContact, type Dependencies } from './dependencies'
import { checkOwnPassword } from './ownPassword'
import { errors } from './words'

export function servePasswords(context: ExchangeContext, { members, sessions, accountCodes }: Dependencies) {
  context.answerMember(security.sendPasswordSMS, ({ member }) =>
    accountCodes.send('PASSWORD', member, 'phone'),
  )
  context.answerMember(security.sendPasswordMail, ({ member }) =>
    accountCodes.send('PASSWORD', member, 'mail'),
  )

  /** Requires a code from every linked channel. A wrong one doesn't consume the others. */
  context.answerMember(security.changePassword, async ({ fields, member }) => {
    const { oldPassWord, newPassWord = '', code, phoneCode } = fields
    const account = members.of(member)
    const given = { phone: phoneCode, mail: code }
    // Without a phone this is just the mail channel, and a phoneCode in the request is ignored.
    const wanted = channels.filter((channel) => contactOf(account, channel))
    // Only looks at the codes; they are used up by check further down. A wrong old password or a
    // weak new one therefore doesn't cost the member new codes.
    if (!wanted.every((channel) => accountCodes.isCorrect('PASSWORD', member, channel, given[channel])))
      return accountCodes.wrong
    // Comes after the codes, so a request with a wrong code doesn't count as a password attempt
    // and doesn't tell whether the password was right.
    const refusal = await checkOwnPassword(account, 'password', oldPassWord, context.clock)
    if (refusal) return refusal
    // Comparing plain texts is enough, as the old password has just been confirmed.
    if (newPassWord === oldPassWord) return errors.samePassword
    if (brokenPasswordRule(newPassWord)) return authErrors.weakPassword
    const password = await hashPassword(newPassWord)
    // No more waiting from here on, so that codes can't be used by two requests at once.
    for (const channel of wanted)
      if (accountCodes.check('PASSWORD', member, channel, given[channel])) return accountCodes.wrong
    members.setPassword(account, password)
    sessions.endAll(account)
    return undefined
  })

  context.answerMember(security.setPassword, async ({ fields: { password = '' }, member, token }) => {
    const account = members.of(member)
    if (account.password) return errors.hasPassword
    // Closing an account requires a password, and its verification is recent enough to set one.
    if (!canAddContact(sessions, token) && !sessions.isVerified(token, 'CLOSURE'))
      return authErrors.verificationRequired
    if (brokenPasswordRule(password)) return authErrors.weakPassword
    const hashed = await hashPassword(password)
    // Asked again because another request may have set a password during the hashing, which this
    // one would overwrite.
    if (account.password) return errors.hasPassword
    members.setPassword(account, hashed)
    return undefined
  })

  context.answerMember(security.sendTransactionCode, ({ member }) =>
    accountCodes.send('PAYMENT', member, 'phone'),
  )
  context.answerMember(security.setTransactionPassword, async ({ fields: { jyPassword = '' }, member }) => {
    const account = members.of(member)
    if (!isTransactionPassword(jyPassword)) return errors.weakTransactionPassword
    const hashed = await hashPassword(jyPassword)
    // Nothing waits between this check and the assignment, so of two parallel requests the second
    // is refused.
    if (account.transactionPassword) return errors.hasPassword
    account.transactionPassword = hashed
    account.security.fundsVerified = 1
    return undefined
  })
  context.answerMember(security.updateTransactionPassword, async ({ fields, member }) => {
    const account = members.of(member)
    const { newPassword = '', oldPassword } = fields
    if (!isTransactionPassword(newPassword)) return errors.weakTransactionPassword
    const refusal = await checkOwnPassword(account, 'transactionPassword', oldPassword, context.clock)
    if (!refusal) account.transactionPassword = await hashPassword(newPassword)
    return refusal
  })
  context.answerMember(security.resetTransactionPassword, async ({ fields, member }) => {
    const { newPassword = '', code } = fields
    if (!isTransactionPassword(newPassword)) return errors.weakTransactionPassword
    // Hashed before the code is checked, so that using the code and storing the password aren't
    // separated by a wait.
    const hashed = await hashPassword(newPassword)
    const refusal = accountCodes.check('PAYMENT', member, 'phone', code)
    if (!refusal) members.of(member).transactionPassword = hashed
    return refusal
  })
}
