import { security } from '@common/backend/security'
import type { ProofType } from '@common/backend/security'
import type { ExchangeContext } from '../../core/frame'
import type { SecurityBooks } from './books'

/** Each proof holds for one kind of change, and comes from one channel. */
const proofTypes = {
  CHANGE_PHONE: { purpose: 'CHANGE', channel: 'phone' },
  CHANGE_MAIL: { purpose: 'CHANGE', channel: 'mail' },
  CLOSURE_PHONE: { purpose: 'CLOSURE', channel: 'phone' },
  CLOSURE_MAIL: { purpose: 'CLOSURE', channel: 'mail' },
} as const satisfies Record<ProofType, object>

export const proofTypeOf = (text: string | undefined) =>
  Object.hasOwn(proofTypes, text ?? '') ? proofTypes[text as ProofType] : undefined

/** How a member shows once more who he is, before he changes what secures his account. */
export function provingArea(
  frame: ExchangeContext,
  { sessions, own }: Pick<SecurityBooks, 'sessions' | 'own'>,
) {
  frame.answerMember(security.checkCode, ({ fields: { type, code }, member, token }) => {
    const proof = proofTypeOf(type)
    if (!proof) return own.wrong
    const refusal = own.check(proof.purpose, member, proof.channel, code)
    if (!refusal) sessions.verify(token, proof.purpose)
    return refusal
  })
}
