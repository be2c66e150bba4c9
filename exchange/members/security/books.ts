import type { Sessions } from '../../core/sessions'
import type { AccountCodes } from '../accountCodes'
import type { Proofs } from '../proofs'
import type { Members } from '../register'

/**
 * May this session add what an account hasn't got yet? Members who have just registered or logged in with a code have shown who
 * they are, as far as that goes.
 */
export const mayAdd = (sessions: Sessions, token?: string): boolean =>
  sessions.isVerified(token, 'CHANGE') || sessions.isVerified(token, 'FIRST')

export interface SecurityBooks {
  members: Members
  sessions: Sessions
  proofs: Proofs
  own: AccountCodes
}
