import { clearOnLogOut } from '@common/runtime/deviceStorage'
import { account } from '@common/backend/account'
import { post } from '../page/bridge'
import { call } from '../requests/exchange'
import { forgetMember } from '../requests/session'

/** Logs out after a change that ends the session at the exchange. */
export function endSession(): void {
  void call(account.logout) // sent with the old token, in case it is still valid
  forgetMember()
  clearOnLogOut()
  post({ action: 'logout' })
}
