import { auth } from '@common/backend/account'
import { brokenPasswordRule } from '@common/verification/passwords'
import type { ExchangeContext } from '../../core/frame'
import { channels, revokeCodes, targetOf } from '../accountCodes'
import type { Members, Name } from '../register'
import type { Proofs } from '../proofs'
import { hashPassword } from '../../core/secrets'
import type { Sessions } from '../../core/sessions'
import { phoneNamed, written } from './names'
import { isSecondStepOf } from './secondStep'
import { no } from './words'

/** The way back in for a member who has forgotten their password. */
export function recoveryArea(frame: ExchangeContext, members: Members, sessions: Sessions, proofs: Proofs) {
  const { codes, tickets, puzzles } = proofs

  // A reset that arrives late would put an older password in place of this one.
  members.onSecurityChange((account, change) => {
    if (change !== 'password') return
    const names = channels.map((channel) => targetOf(account, channel))
    revokeCodes(account, proofs)
    tickets.revoke((about) => names.includes(about) || isSecondStepOf(account, about))
  })

  /** `typed` is how the page calls him: the puzzle was solved under that name. */
  const sendCode = (name: Name, typed?: string, check?: string) => {
    if (!puzzles.solved('RESET', typed, check)) return no.captchaFailed
    return members.called(name) ? codes.send('RESET', written(name)) : no.unknownAccount
  }
  const checkCode = (name: Name, code?: string) =>
    codes.check('RESET', written(name), code) ?? { verifyCode: tickets.issue('RESET', written(name)) }

  frame.answer(auth.resetSendSMS, ({ fields: { mobile, country, check } }) =>
    sendCode({ phone: phoneNamed(mobile, country) }, mobile, check),
  )
  frame.answer(auth.resetSendMail, ({ fields: { email, check } }) => sendCode({ mail: email }, email, check))
  frame.answer(auth.checkResetSMS, ({ fields: { mobile, country, code } }) =>
    checkCode({ phone: phoneNamed(mobile, country) }, code),
  )
  frame.answer(auth.checkResetMail, ({ fields: { email, code } }) => checkCode({ mail: email }, code))

  frame.answer(auth.resetPassword, async ({ fields }) => {
    const { type, mobile, email, country } = fields
    const name: Name = type === '1' ? { phone: phoneNamed(mobile, country) } : { mail: email }
    const account = members.called(name)
    if (!account) return no.missingStep
    if (!fields.newPassWord || brokenPasswordRule(fields.newPassWord)) return no.weakPassword
    const password = await hashPassword(fields.newPassWord)
    if (!tickets.take('RESET', written(name), fields.smsCode)) return no.missingStep
    members.setPassword(account, password, name.phone ? 'phone' : 'mail')
    sessions.endAll(account)
  })
}
