import { createClient } from '@common/backend/client'
import { type Call, isLoginRequired } from '@common/backend/endpoint'
import { deviceStorage, type StoredValue } from '@common/runtime/deviceStorage'
import { bus } from '@kit'
import { language, native, origin } from './native'
import { onLineMoved, findOtherLine } from './otherLine'
import { outbox } from './outbox'

/** Where the parts of a session are read. */
type Session = Record<'token' | 'id' | 'key', Pick<StoredValue<string>, 'get'>>

const clientWith = ({ token, id, key }: Session, isOver = () => {}) =>
  createClient({
    ...native(deviceStorage.line, token),
    headers: (token) => ({ ...origin(), platform: 'APP', ...(token && { 'x-auth-token': token }) }),
    signer: () => ({ id: id.get(), key: key.get() }),
    get outbox() {
      return outbox
    },
    language,
    onReconnect: onLineMoved,
    findOtherLine: findOtherLine,

    onResponse(reply, _, isCurrent) {
      if (isLoginRequired(reply) && isCurrent) isOver()
      if (reply.message && !reply.msg) reply.msg = reply.message
    },
  })

const ask = clientWith(
  { token: deviceStorage.token, id: deviceStorage.memberId, key: deviceStorage.signingKey },
  () => {
    bus.emit('tokenExpired')
    deviceStorage.memberId.forget()
    deviceStorage.signingKey.forget()
    bus.emit('sessionGone')
  },
)

/** Asks with a session that isn't the app's yet. */
export const callWith = ({ token, id, key }: Record<keyof Session, string>): Call =>
  clientWith({ token: { get: () => token }, id: { get: () => id }, key: { get: () => key } })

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
