import { deviceStorage } from '@common/runtime/deviceStorage'
import { succeeded } from '@common/backend/endpoint'
import { sleep, within } from '@common/time/pauses'
import { viewStorage } from '@common/runtime/viewStorage'
import type { Session } from '@common/records/member'
import { isPaidTo, type PaidClaim } from '@common/records/packets'
import type { KnownAccount } from '../fields/account/account'
import { post } from '../page/bridge'
import { saveViewSession } from '../requests/session'
import { payOutClaim } from '../session/redPacketClaim'
import { rememberLogin } from '../fields/account/rememberedLogin'

/** The key of a red packet that was opened before its finder had an account. */
export const readRedPacketKey = (): string => deviceStorage.foundShare.get()

/** Nobody is kept outside by a slow red packet. */
const patience = 5000
/** The app closes this page once it knows its member. If it can't, the page is usable again after this. */
const farewell = 5000

/**
 * The end of every log-in and of every registration: session and account are kept for the next time, a red packet
 * that was opened before goes to the member, and the app takes over.
 */
export async function finishLogin(
  session: Session,
  login: KnownAccount,
  action: 'login' | 'register' = 'login',
): Promise<void> {
  const { token, id, key } = session
  saveViewSession({ token, id, key })
  rememberLogin(login)
  viewStorage.begun.forget()

  const isWithPassword = deviceStorage.foundKind.get() === '3'
  deviceStorage.foundKind.forget()
  const gift = await within(patience, settleRedPacket(id))

  post({
    action,
    token,
    id,
    key,
    redPacketData: gift ? JSON.stringify({ amount: gift.amount, coin: gift.coin }) : '',
    needDirect: !isWithPassword,
    toUrl: isWithPassword ? 'activity/redpacket?tab=receive' : '',
  })
  await sleep(farewell)
}

/** The red packet's content, if it is now this member's. Until then page and app keep its key for another try. */
async function settleRedPacket(memberId: number): Promise<PaidClaim | undefined> {
  const key = readRedPacketKey()
  const device = deviceStorage.finder.get()
  if (!key || !device) return undefined
  const answer = await payOutClaim(key, device)
  if (!succeeded(answer)) return undefined
  const { data } = answer
  return data && isPaidTo(data, memberId) ? data : undefined
}
