import type { Frame } from '../../frame/frame'
import type { Sessions } from '../../frame/sessions'
import { ownCodes } from '../ownCodes'
import type { Proofs } from '../proofs'
import type { Members } from '../register'
import { authenticatorsArea } from './authenticators'
import { bindingsArea } from './bindings'
import type { SecurityDesk } from './desk'
import { passwordsArea } from './passwords'
import { provingArea } from './proving'

/** What secures an account, and how its member changes that. */
export function securityArea(frame: Frame, members: Members, sessions: Sessions, proofs: Proofs) {
  const desk: SecurityDesk = { members, sessions, proofs, own: ownCodes(frame, members, proofs) }
  provingArea(frame, desk)
  bindingsArea(frame, desk)
  authenticatorsArea(frame, desk)
  passwordsArea(frame, desk)
}
