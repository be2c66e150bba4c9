/*
 * Resets a password in three stages: sending a code, checking it and storing the new password. The
 * phone or mail as typed links the stages, and the ticket from the second is what the third has to
 * show.
 */
import { entrance } from '@common/backend/account'
import { brokenPasswordRule } from '@common/passwords'
import type { Frame } from '../../frame/frame'
import type { Account, Members } from '../register'
import type { Proofs } from '../proofs'
import { hashPassword } from '../../frame/secrets'
import type { Sessions } from '../../frame/sessions'
import { no } from './words'

/** The way back in for who has forgotten his password. */
export function recoveryArea(frame: Frame, members: Members, sessions: Sessions, proofs: Proofs) {
  const { codes, tickets, puzzles } = proofs

  // The puzzle comes first, so an unsolved one doesn't reveal whether the account exists.
  const sendCode = (account: Account | undefined, target = '', check?: string) => {
    if (!puzzles.solved('RESET', target, check)) return no.captchaFailed
    return account ? codes.send('RESET', target) : no.unknownAccount
  }
  const checkCode = (target = '', code?: string) =>
    codes.check('RESET', target, code) ?? { verifyCode: tickets.issue('RESET', target.toLowerCase()) }

  frame.answer(entrance.resetSendSMS, ({ fields: { mobile, check } }) =>
    sendCode(members.byPhone(mobile ?? ''), mobile, check),
  )
  frame.answer(entrance.resetSendMail, ({ fields: { email, check } }) =>
    sendCode(members.byMail(email ?? ''), email, check),
  )
  frame.answer(entrance.checkResetSMS, ({ fields }) => checkCode(fields.mobile, fields.code))
  frame.answer(entrance.checkResetMail, ({ fields }) => checkCode(fields.email, fields.code))

  frame.answer(entrance.resetPassword, async ({ fields }) => {
    const target = (fields.type === '1' ? fields.mobile : fields.email) ?? ''
    const account = fields.type === '1' ? members.byPhone(target) : members.byMail(target)
    if (!account) return no.missingStep
    if (!fields.newPassWord || brokenPasswordRule(fields.newPassWord)) return no.weakPassword
    const password = await hashPassword(fields.newPassWord)
    // Nothing waits between taking the ticket and storing the password, so of two parallel
    // requests the second is refused. A weak password is refused earlier and costs no ticket.
    if (!tickets.take('RESET', target.toLowerCase(), fields.smsCode)) return no.missingStep
    account.password = password
    account.security.loginPwdFlag = true
    members.keepMoneyIn(account)
    sessions.endAll(account)
  })
}
