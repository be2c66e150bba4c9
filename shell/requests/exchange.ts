import { createClient } from '@common/backend/client'
import { type Call, isLoginRequired } from '@common/backend/endpoint'
import { deviceStorage, type StoredValue } from '@common/runtime/deviceStorage'
import { memberId } from '@common/runtime/runtime'
import { bus } from '@kit'
import { requestLanguage, sharedClientOptions, originHeaders } from './clientOptions'
import { onLineMoved, findOtherLine } from './otherLine'
import { outbox } from './outbox'

type Session = Record<'token' | 'id' | 'key', Pick<StoredValue<string>, 'get'>>

const createExchangeClient = ({ token, id, key }: Session, onExpired = () => {}) =>
  createClient({
    ...sharedClientOptions(deviceStorage.line, token),
    headers: (token) => ({ ...originHeaders(), platform: 'APP', ...(token && { 'x-auth-token': token }) }),
    signer: () => ({ id: id.get(), key: key.get() }),
    get outbox() {
      return outbox
    },
    language: requestLanguage,
    onReconnect: onLineMoved,
    findOtherLine,

    onResponse(reply, _, isCurrent) {
      if (isLoginRequired(reply) && isCurrent) onExpired()
      if (reply.message && !reply.msg) reply.msg = reply.message
    },
  })

const callExchange = createExchangeClient(
  { token: deviceStorage.token, id: deviceStorage.memberId, key: deviceStorage.signingKey },
  () => {
    bus.emit('tokenExpired')
    deviceStorage.memberId.remove()
    deviceStorage.signingKey.remove()
    bus.emit('sessionGone')
  },
)

/** Creates a client for a session that the app hasn't taken over yet. */
export const createSessionClient = ({ token, id, key }: Record<keyof Session, string>): Call =>
  createExchangeClient({ token: { get: () => token }, id: { get: () => id }, key: { get: () => key } })

declare module '@kit/bus' {
  interface BusEvents {
    /** A request that moves money was sent. It may have been executed, whatever the response says. */
    money_moved: void
  }
}

/**
 * Never resolves once another member has logged in: nothing that the last one has started may go on for them. The
 * pages that wait for it are closed by then.
 */
export async function forMember<Value>(promise: Promise<Value>): Promise<Value> {
  const startedBy = memberId()
  const value = await promise
  const member = memberId()
  return startedBy && member && member !== startedBy ? new Promise(() => {}) : value
}

export const call = (async (endpoint, ...fields) => {
  const response = await forMember(callExchange(endpoint, ...fields))
  if (endpoint.movesMoney) bus.emit('money_moved')
  return response
}) as Call
