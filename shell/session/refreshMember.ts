/*
 * Fetches the logged-in member's record and security settings and puts them into the user store.
 * Each request starts a guard based on the token before it is sent and asks it afterwards, so a
 * response that outlives its session changes nothing.
 */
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
const startRecordRequest = staleGuard(token)
const startSecurityRequest = staleGuard(token)

/** Also sends a network report. */
export async function refreshMember(): Promise<void> {
  if (useUserStore().isLoggedIn) {
    // Not awaited: the report below waits for the record alone.
    void refreshSecurity()
    await refreshRecord()
  } else if ((await phone.network.type()) === 'none') return
  void useRootStore().postLog({ point: 'Personal' })
}

export async function refreshRecord(): Promise<void> {
  const isCurrent = startRecordRequest()
  const response = await call(account.userInfo)
  // A stale, failed or empty response leaves the last record in place, in the store and on the
  // device.
  if (!isCurrent() || !succeeded(response) || !response.data) return
  useUserStore().setQuonUserInfo(response.data)
  deviceStorage.member.set(response.data)
}

export async function refreshSecurity(): Promise<Envelope<SecurityRecord>> {
  const isCurrent = startSecurityRequest()
  const response = await call(account.userSetting)
  // A stale response is reported as a failure, so the caller can't take a former member's settings
  // for the current ones.
  if (!isCurrent()) return { code: 500, isSilent: true }
  if (succeeded(response) && response.data) useUserStore().setUserSetting(response.data)
  return response
}
