import { deviceStorage } from '@common/runtime/deviceStorage'
import { call } from '../requests/exchange'
import { account } from '@common/backend/account'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { staleGuard } from '@common/async/staleGuard'
import type { SecurityRecord } from '@common/records/member'
import { phone } from '@kit'
import { useRootStore } from './root'
import { useUserStore } from './user'

const token = () => deviceStorage.token.get()
const askForRecord = staleGuard(token)
const askForSecurity = staleGuard(token)

/**
 * Brings what the app knows of the member up to date, each time that a page about him is shown, and reports how the
 * network is.
 */
export async function refreshMember(): Promise<void> {
  if (useUserStore().isLoggedIn) {
    void refreshSecurity()
    await refreshRecord()
  } else if ((await phone.network.type()) === 'none') return
  void useRootStore().postLog({ point: 'Personal' })
}

/** The member himself. */
export async function refreshRecord(): Promise<void> {
  const wanted = askForRecord()
  const answer = await call(account.userInfo)
  if (!wanted() || !succeeded(answer) || !answer.data) return
  useUserStore().setQuonUserInfo(answer.data)
  deviceStorage.member.set(answer.data)
}

/** How the account is secured and what it may do. */
export async function refreshSecurity(): Promise<Envelope<SecurityRecord>> {
  const wanted = askForSecurity()
  const answer = await call(account.userSetting)
  if (!wanted()) return { code: 500, isSilent: true }
  if (succeeded(answer) && answer.data) useUserStore().setUserSetting(answer.data)
  return answer
}
