import type { ExchangeContext } from '../../core/context'
import type { Sessions } from '../../core/sessions'
import { accountCodes } from '../accountCodes'
import type { Verifiers } from '../verification'
import type { Members } from '../register'
import { authenticatorsArea } from './authenticators'
import { bindingsArea } from './bindings'
import type { Dependencies } from './dependencies'
import { passwordsArea } from './passwords'
import { verificationArea } from './verification'

export function securityArea(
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
  verificationArea(context, dependencies)
  bindingsArea(context, dependencies)
  authenticatorsArea(context, dependencies)
  passwordsArea(context, dependencies)
}
