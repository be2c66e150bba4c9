import type { ExchangeContext } from '../../core/frame'
import type { Sessions } from '../../core/sessions'
import { accountCodes } from '../accountCodes'
import type { Proofs } from '../proofs'
import type { Members } from '../register'
import { authenticatorsArea } from './authenticators'
import { bindingsArea } from './bindings'
import type { SecurityBooks } from './books'
import { passwordsArea } from './passwords'
import { provingArea } from './proving'

/** What secures an account, and how its member changes that. */
export function securityArea(frame: ExchangeContext, members: Members, sessions: Sessions, proofs: Proofs) {
  const books: SecurityBooks = { members, sessions, proofs, own: accountCodes(frame, members, proofs) }
  provingArea(frame, books)
  bindingsArea(frame, books)
  authenticatorsArea(frame, books)
  passwordsArea(frame, books)
}
