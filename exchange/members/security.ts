import { security } from '@common/backend/security'
import { ownChannel } from './entrance/sending'
import type { Frame, Member } from '../frame/frame'
import type { Members } from './register'
import type { Proofs } from './proofs'
import type { Sessions } from '../frame/sessions'

/** How a member shows once more who he is, before he changes what secures his account. */
export function securityArea(frame: Frame, members: Members, sessions: Sessions, { codes }: Proofs) {
  /** Uses up a code that went to the member's own phone or address. A type is written "CHANGE_PHONE". */
  const refused = (
    member: Member,
    { type = '', code }: { type?: string; code?: string },
    ...purposes: string[]
  ) => {
    const [purpose = '', channel] = type.split('_')
    if (!purposes.includes(purpose)) return codes.wrong
    return codes.check(purpose, ownChannel(member, channel === 'PHONE' ? 'phone' : 'mail'), code)
  }

  frame.answerMember(security.checkCode, ({ fields, member, token }) => {
    const refusal = refused(member, fields, 'CHANGE', 'CLOSURE')
    const session = sessions.of(token)
    if (!refusal && session) session.proven = true
    return refusal
  })

  frame.answerMember(security.closeAuthenticator, ({ fields, member }) => {
    const refusal = refused(member, fields, 'CHANGE')
    if (refusal) return refusal
    const account = members.of(member)
    account.authenticator = account.authenticatorStep = undefined
    account.security.googleStatus = 0
    return undefined
  })
}
