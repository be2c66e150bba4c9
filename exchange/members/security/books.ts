import type { Sessions } from '../../frame/sessions'
import type { OwnCodes } from '../ownCodes'
import type { Proofs } from '../proofs'
import type { Members } from '../register'

export interface SecurityBooks {
  members: Members
  sessions: Sessions
  proofs: Proofs
  own: OwnCodes
}
