import { type Envelope, succeeded } from '@common/backend/endpoint'
import { security } from '@common/backend/security'
import { call } from '@common/halves/half'
import type { SentChannel } from '@common/proofs/channels'

/**
 * Checks the codes that show who the member is. One whose answer gets lost is used up all the same: what is refused after that
 * counts as right, and the step that wants the proof tells whether there is one.
 */
export function ownCodeCheck(purpose: 'CHANGE' | 'CLOSURE') {
  let wasLost = false
  return async (kind: SentChannel, code: string): Promise<Envelope> => {
    const type = `${purpose}_${kind === 'phone' ? 'PHONE' : 'MAIL'}` as const
    const answer = await call(security.checkCode, { type, code })
    const isTaken = succeeded(answer) || (wasLost && !answer.isLost)
    wasLost = answer.isLost === true
    return isTaken ? { code: 0 } : answer
  }
}
