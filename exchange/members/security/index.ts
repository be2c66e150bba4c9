/*
 * Puts together the security part of a member's account. One set of dependencies is built and
 * handed to each group of handlers, so that a verification recorded on a session by one group
 * counts in the others, and codes are sent and checked by the same accountCodes.
 */
import type { ExchangeContext } from '../../core/context'
import type { Sessions } from '../../core/sessions'
import { accountCodes } from '../accountCodes'
import type { Verifiers } from '../verification'
import type { Members } from '../register'
import { serveAuthenticators } from './authenticators'
import { serveBindings } from './bindings'
import type { Dependencies } from './dependencies'
import { servePasswords } from './passwords'
import { serveVerification } from './verification'

export function serveSecurity(
  context: ExchangeContext,
  members: Members,
  sessions: Sessions,
  verifiers: Verifiers,
) {
  const dependencies: Dependencies = {
    members,
    sessions,
    verifiers,
    accountCodes: accountCodes(context, members, verifiers),
  }
  serveVerification(context, dependencies)
  serveBindings(context, dependencies)
  serveAuthenticators(context, dependencies)
  servePasswords(context, dependencies)
}
