import { clientOf } from '@common/backend/client'
import { type Call, wantsLogin } from '@common/backend/endpoint'
import { kept } from '@common/halves/kept'
import { bus } from '@kit'
import { language, native, origin } from './native'
import { onLineMoved, seekOtherLine } from './otherLine'

const ask = clientOf({
  ...native(kept.line, kept.token),
  headers: (token) => ({ ...origin(), platform: 'APP', ...(token && { 'x-auth-token': token }) }),
  signer: () => ({ id: kept.memberId.get(), key: kept.signingKey.get() }),
  language,
  onNewWay: onLineMoved,
  seekNewWay: seekOtherLine,

  heard(reply, _, isCurrent) {
    if (wantsLogin(reply) && isCurrent) {
      bus.emit('tokenExpired')
      kept.memberId.forget()
      kept.signingKey.forget()
      bus.emit('sessionGone')
    }
    if (reply.message && !reply.msg) reply.msg = reply.message
  },
})

declare module '@kit/bus' {
  interface BusEvents {
    /** Something was asked for that changes what the member owns. It may have happened, whatever the answer says. */
    money_moved: void
  }
}

/** `call(markets.rankList)`: every screen asks the exchange so. */
export const call = (async (endpoint, ...fields) => {
  const answer = await ask(endpoint, ...fields)
  if (endpoint.movesMoney) bus.emit('money_moved')
  return answer
}) as Call
