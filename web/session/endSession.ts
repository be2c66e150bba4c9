import { clearOnLogOut } from '@common/runtime/deviceStorage'
import { account } from '@common/backend/account'
import { post } from '../page/bridge'
import { call } from '../requests/exchange'
import { forgetMember } from '../requests/session'

/**
 * After a change that logs the member out everywhere. Both halves forget the session at once, whatever the exchange has
 * to say about it: it has ended it with the change.
 */
export function endSession(): void {
  void call(account.logout) // goes out with the old token, in case that still lives
  forgetMember()
  clearOnLogOut()
  post({ action: 'logout' })
}
