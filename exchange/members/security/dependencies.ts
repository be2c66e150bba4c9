/*
 * Holds the services that the security handlers share, and the rule by which a session may add a
 * first contact or a first password.
 */
import type { Sessions } from '../../core/sessions'
import type { AccountCodes } from '../accountCodes'
import type { Verifiers } from '../verification'
import type { Members } from '../register'

/** A recent registration or login by code is enough. */
export const canAddContact = (sessions: Sessions, token?: string): boolean =>
  sessions.isVerified(token, 'CHANGE') || sessions.isVerified(token, 'FIRST')

export interface Dependencies {
  members: Members
  sessions: Sessions
  verifiers: Verifiers
  accountCodes: AccountCodes
}
