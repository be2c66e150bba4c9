import { deviceStorage } from '@common/runtime/deviceStorage'
import { succeeded } from '@common/backend/endpoint'
import { sleep, withTimeout } from '@common/time/delays'
import { viewStorage } from '@common/runtime/viewStorage'
import type { Session } from '@common/records/member'
import { isPaidTo, type PaidClaim } from '@common/records/packets'
import type { RememberedAccount } from '../fields/account/account'
import { post } from '../page/bridge'
import { saveViewSession } from '../requests/session'
import { payOutClaim } from '../session/redPacketClaim'
import { rememberLogin } from '../fields/account/rememberedLogin'

export const readRedPacketKey = (): string => deviceStorage.openedPacketKey.get()

const claimTimeoutMs = 5000
/** The app closes this page after the login. If it doesn't, the page becomes usable again. */
const closeTimeoutMs = 5000

/** Stores session and account, claims an opened red packet, and hands over to the app. */
export async function finishLogin(
  session: Session,
  login: RememberedAccount,
  action: 'login' | 'register' = 'login',
): Promise<void> {
  const { token, id, key } = session
  saveViewSession({ token, id, key })
  rememberLogin(login)
  viewStorage.startedLogin.remove()

  const hasPassword = deviceStorage.openedPacketType.get() === '3'
  deviceStorage.openedPacketType.remove()
  const claim = await withTimeout(claimTimeoutMs, claimRedPacket(id))

  post({
    action,
    token,
    id,
    key,
    redPacketData: claim ? JSON.stringify({ amount: claim.amount, coin: claim.coin }) : '',
    needDirect: !hasPassword,
    toUrl: hasPassword ? 'activity/redpacket?tab=receive' : '',
  })
  await sleep(closeTimeoutMs)
}

/** After a failure the key stays for another try. */
async function claimRedPacket(memberId: number): Promise<PaidClaim | undefined> {
  const key = readRedPacketKey()
  const device = deviceStorage.openedPacketPhone.get()
  if (!key || !device) return undefined
  const response = await payOutClaim(key, device)
  if (!succeeded(response)) return undefined
  const { data } = response
  return data && isPaidTo(data, memberId) ? data : undefined
}
