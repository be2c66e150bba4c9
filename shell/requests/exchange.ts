import { signature } from '@common/signing'
import { bus, phone } from '@kit'
import { clientOf, language } from './client'

/** The only road to the exchange. */
export const exchange = clientOf({
  addressKey: 'quon_api',
  tokenKey: 'quon_token',

  headers: (token) => ({ platform: 'APP', ...(token && { 'x-auth-token': token }) }),

  complete(verb, query, body) {
    const signed = { v: signedNow(), ...query }
    if (verb === 'GET') return { query: inLanguage(signed) }
    return { query: signed, body: verb === 'POST' ? inLanguage(body) : body }
  },

  heard(reply, isCurrent) {
    if ((reply.code === 401 || reply.code === 4000) && isCurrent) {
      bus.emit('tokenExpired')
      phone.storage.remove('quon_id')
      phone.storage.remove('quon_key')
      if (reply.code === 4000) bus.emit('sessionGone')
    }
    if (reply.message && !reply.msg) reply.msg = reply.message
  },
})

/** `call(markets.rankList)`: every screen asks the exchange so. */
export const { call } = exchange

const inLanguage = (fields: Record<string, unknown> = {}) => ({
  ...fields,
  langCode: fields.langCode || language(),
})

/** Guests, and a session whose key can't sign, say the time in clear. */
function signedNow(): string {
  const now = Date.now()
  const id = phone.storage.get('quon_id')
  const key = phone.storage.get('quon_key')
  try {
    return id && key ? signature(now, id, key) : String(now)
  } catch {
    return String(now)
  }
}
