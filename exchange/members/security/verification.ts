/*
 * Lets members show once more who they are, with a code from a linked contact. The type in the
 * request settles both the purpose and the channel of the code, and a right code marks the session
 * as verified for that purpose, which other handlers ask for before a sensitive change.
 */
import { security } from '@common/backend/security'
import type { VerificationType } from '@common/backend/security'
import type { ExchangeContext } from '../../core/context'
import type { Dependencies } from './dependencies'

const verificationTypes = {
  CHANGE_PHONE: { purpose: 'CHANGE', channel: 'phone' },
  CHANGE_MAIL: { purpose: 'CHANGE', channel: 'mail' },
  CLOSURE_PHONE: { purpose: 'CLOSURE', channel: 'phone' },
  CLOSURE_MAIL: { purpose: 'CLOSURE', channel: 'mail' },
} as const satisfies Record<VerificationType, object>

/**
 * Looks at own keys only, so that inherited names such as toString don't pass for a type.
 */
export const parseVerificationType = (text: string | undefined) =>
  Object.hasOwn(verificationTypes, text ?? '') ? verificationTypes[text as VerificationType] : undefined

export function serveVerification(
  context: ExchangeContext,
  { sessions, accountCodes }: Pick<Dependencies, 'sessions' | 'accountCodes'>,
) {
  context.answerMember(security.checkCode, ({ fields: { type, code }, member, token }) => {
    const proof = parseVerificationType(type)
    if (!proof) return accountCodes.wrong
    const refusal = accountCodes.check(proof.purpose, member, proof.channel, code)
    if (!refusal) sessions.verify(token, proof.purpose)
    return refusal
  })
}
