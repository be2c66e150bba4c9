import { kept } from '@common/halves/kept'
import { wantsLogin } from '@common/backend/endpoint'
import { signedNow } from '@common/backend/signing'
import { bus } from '@kit'
import { clientOf, language } from './client'

/** The only road to the exchange. */
export const exchange = clientOf({
  address: kept.line,
  token: kept.token,

  headers: (token) => ({ platform: 'APP', ...(token && { 'x-auth-token': token }) }),

  complete(verb, query, body) {
    const signed = { v: signedNow(kept.memberId.get(), kept.signingKey.get()), ...query }
    if (verb === 'GET') return { query: inLanguage(signed) }
    return { query: signed, body: verb === 'POST' ? inLanguage(body) : body }
  },

  heard(reply, isCurrent) {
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
export const call: typeof exchange.call = async (endpoint, ...fields) => {
  const answer = await exchange.call(endpoint, ...fields)
  if (endpoint.movesMoney) bus.emit('money_moved')
  return answer
}

const inLanguage = (fields: Record<string, unknown> = {}) => ({
  ...fields,
  langCode: fields.langCode || language(),
})
