import { kept, type Kept } from '@common/halves/kept'
import { withQuery } from '@common/texts/addresses'
import {
  type Endpoint,
  type Envelope,
  type Given,
  type ReplyOf,
  fillPath,
  readReply,
} from '@common/backend/endpoint'
import { hearTime } from '@common/time/exchangeTime'
import { phone } from '@kit'
import { adapter } from './adapter'
import { repeated } from './repeated'

type Fields = Record<string, unknown>

/** How one back end wants to be spoken to. */
interface Manners {
  /** Its address, and the token of its session. */
  address: Kept<string>
  token: Kept<string>
  headers(token: string): Record<string, string>
  /** Adds what every request carries besides the caller's fields. */
  complete?(verb: Endpoint['verb'], query: Fields, body: Fields | undefined): { query: Fields; body?: Fields }
  /** `isCurrent`: the session that the request was made in is still the one in use. */
  heard(reply: Partial<Envelope>, isCurrent: boolean): void
}

export interface Client {
  /** Never rejects: what got no answer resolves with code 500 and a text that says why. */
  call<E extends Endpoint<unknown>>(endpoint: E, ...fields: Given<E>): Promise<ReplyOf<E>>
  /** The same, but rejects with that text. */
  send<E extends Endpoint<unknown>>(endpoint: E, ...fields: Given<E>): Promise<ReplyOf<E>>
}

/**
 * Address, session and language are read afresh for each request, so a new line or log-in holds from the next one
 * on.
 */
export function clientOf(manners: Manners): Client {
  async function send(endpoint: Endpoint<unknown>, fields?: object): Promise<unknown> {
    const { verb, body: form } = endpoint
    const token = manners.token.get()
    // A list is a body of its own, to which nothing can be added.
    const list = Array.isArray(fields) ? JSON.stringify(fields) : undefined
    const { path, rest } = fillPath(endpoint, list ? {} : fields)
    const plain = {
      query: verb === 'GET' ? rest : {},
      body: verb === 'POST' || verb === 'PUT' ? rest : undefined,
    }
    const { query, body } = manners.complete?.(verb, plain.query, plain.body) ?? plain

    const askedAt = Date.now()
    const request = () => ({
      method: verb,
      url: withQuery(manners.address.get() + path, query as Parameters<typeof withQuery>[1]),
      headers: {
        'Content-Type': form === 'form' ? 'application/x-www-form-urlencoded' : 'application/json',
        Cookie: kept.cookie.get(),
        'user-agent': phone.system.userAgent,
        'app-version': kept.version.get(),
        'app-id': phone.runtime.appId,
        lang: language(),
        ...manners.headers(token),
      },
      body: list ?? body,
    })
    const ask = (signal?: AbortSignal) => adapter(request(), signal)
    const question = () => JSON.stringify([manners.address.key, verb, path, plain, token, language()])
    const { data, headers } = await (endpoint.isQuestion ? repeated(question(), ask) : ask())
    hearTime(headers.date, askedAt)
    keepCookie(headers['set-cookie'])
    if (typeof data === 'object' && data) manners.heard(data, manners.token.get() === token)
    return readReply(endpoint, data)
  }

  const call = (endpoint: Endpoint<unknown>, fields?: object) =>
    send(endpoint, fields).catch((failure: Error) => ({ code: 500, msg: failure.message, isLost: true }))

  return { send, call } as Client
}

/** The user's language, else the one of the system. */
export const language = () => kept.language.get() || kept.systemLanguage.get() || 'zh_CN'

/** There is one slot for both back ends: the first pair of the latest answer that set one. */
function keepCookie(header = ''): void {
  const [pair] = header.split(';')
  if (pair) kept.cookie.set(pair)
}
