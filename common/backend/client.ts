import { parseJson } from '../records/json'
import { withQuery } from '../texts/addresses'
import { syncExchangeTime } from '../time/exchangeTime'
import { type Call, type Endpoint, type Envelope, fillPath, hasCode } from './endpoint'
import { translate } from '../texts/translate'
import { createReadRequests } from './readRequests'
import { readReply } from './reply'
import type { createOutbox, RawResponse } from './outbox'
import { signedNow } from './signing'

type Fields = Record<string, unknown>

/** A request as it is handed to the carrier, which encodes the body. */
export interface PreparedRequest {
  method: string
  url: string
  headers: Record<string, string>
  /** As which the body wants to be encoded. A form with a file says that by itself. */
  type: 'application/json' | 'application/x-www-form-urlencoded'
  body?: Fields | readonly unknown[] | FormData
  /** Two requests with one key are one order. Without it each is one of its own. */
  key?: string
  /** Changes nothing, whatever its method says. */
  isReadOnly?: boolean
}

/** How one half of the app reaches one back end, and how that wants to be spoken to. All of it is asked for anew by each request. */
export interface ClientOptions {
  /** Any status is an answer; none at all rejects. */
  send(request: PreparedRequest, signal: AbortSignal): Promise<RawResponse>
  /** Without a "/" at its end. */
  address(): string
  /** Of the session; empty for a guest. */
  token(): string
  headers(token: string): Record<string, string>
  /** The member who signs. Without it nothing is signed. */
  signer?(): { id: string; key: string }
  /** In which language the fields ask for an answer, by verb; without it they say nothing about it. */
  language?(verb: Endpoint['verb']): string
  /** Takes what changes something. */
  outbox?: ReturnType<typeof createOutbox>
  /** An empty field and a missing one mean the same there. */
  omitsEmpty?: boolean
  /** Hears each answer first. `isCurrent`: the session that was asked for is still the one in use. */
  onResponse?(reply: Fields, headers: RawResponse['headers'], isCurrent: boolean): void
  /** Calls when another way leads there. */
  onReconnect?(listener: () => void): () => void
  /** There was no answer: looks for another way, until it is clear whether there is one. */
  findOtherLine?(): Promise<unknown>
  /** What the user reads when there is no answer. */
  errorText(failure: Error): string
}

/** So long, in ms, an answer may take. */
const requestTimeoutMs = 30_000
/**
 * The one road to a back end, for both halves of the app: `await call(markets.rankList)`. It always resolves: with what the
 * back end says, or with code 500, `isLost` and words for the user.
 *
 * A question that gets no answer is put again as soon as another way is found; a caller who asks the same meanwhile
 * hears the same answer. Changes go through the outbox, which sends each once.
 */
export function createClient(manners: ClientOptions): Call {
  const questions = createReadRequests(manners)

  async function carry(request: () => PreparedRequest, endpoint: Endpoint<unknown>, signal?: AbortSignal) {
    const askedAt = Date.now()
    const { status, headers, text } = await withTimeout(signal, (ended) => manners.send(request(), ended))
    if (status < 200 || status > 299) throw new Error(`Request failed with status code ${status}`)
    const read = () => {
      const reply = parseJson(text)
      return reply === undefined ? text : reply
    }
    const first = read()
    // Something between the phone and the back end has answered in its place.
    if (!endpoint.bare && !hasCode(first)) throw new Error(translate('networkError'))
    syncExchangeTime(headers.date, askedAt, headers.age)
    let isTaken = false
    return {
      headers,
      /** To each who has asked his own, to do with as he likes. */
      take(): unknown {
        const own = isTaken ? read() : first
        isTaken = true
        return own
      },
    }
  }

  async function send(endpoint: Endpoint<unknown>, fields?: object, signal?: AbortSignal) {
    const token = manners.token()
    const isWhole = Array.isArray(fields) || fields instanceof FormData
    const { path, rest } = fillPath(endpoint, isWhole ? {} : fields)
    // What waits for its turn leaves in the session that it was asked for in.
    const signer = manners.signer?.()
    const sender = signer?.id ?? ''
    const request = (key?: string) => prepare(endpoint, path, isWhole ? fields : rest, { token, signer, key })

    const hear = (
      { headers, take }: Pick<Awaited<ReturnType<typeof carry>>, 'headers' | 'take'>,
      isOwn = true,
    ) => {
      const reply = take()
      if (typeof reply === 'object' && reply)
        manners.onResponse?.(reply as Fields, headers, isOwn && manners.token() === token)
      return readReply(endpoint, reply) as Envelope
    }
    if (endpoint.isReadOnly) {
      const question = [endpoint.verb, path, fields, [token, sender, manners.language?.(endpoint.verb)]]
      return hear(await questions.ask(question, (left) => carry(request, endpoint, left)))
    }
    if (!manners.outbox || fields instanceof FormData)
      return hear(await questions.change(carry(request, endpoint, signal)))
    const sent = manners.outbox.send({
      endpoint,
      path,
      sender,
      fingerprint: endpoint.fingerprint ?? fields,
      post: (key, ended) => manners.send(request(key), ended),
      read: ({ headers, text }, isOwn) => hear({ headers, take: () => parseJson(text) }, isOwn),
    })
    return questions.change(sent)
  }

  const lost = (failure: Error): Envelope => ({ code: 500, msg: manners.errorText(failure), isLost: true })

  function prepare(
    { verb, body: kind, isReadOnly }: Endpoint<unknown>,
    path: string,
    fields: Fields | readonly unknown[] | FormData,
    { token, signer, key }: { token: string; signer?: { id: string; key: string }; key?: string },
  ): PreparedRequest {
    const signed = signer && { v: signedNow(signer.id, signer.key) }
    const isRecord = !Array.isArray(fields) && !(fields instanceof FormData)
    const spoken = isRecord && (verb === 'GET' || verb === 'POST') ? complete(fields as Fields, verb) : fields
    const query = { ...signed, ...(verb === 'GET' && spoken) }
    return {
      method: verb,
      url: withQuery(manners.address() + path, query as Parameters<typeof withQuery>[1]),
      headers: manners.headers(token),
      key,
      isReadOnly: isReadOnly ?? false,
      type: kind === 'form' ? 'application/x-www-form-urlencoded' : 'application/json',
      body: verb === 'POST' || verb === 'PUT' ? spoken : undefined,
    }
  }

  function complete(fields: Fields, verb: 'GET' | 'POST'): Fields {
    const isEmpty = (value: unknown) => value == null || value === ''
    const isSent = ([, value]: [string, unknown]) => !isEmpty(value)
    const filled =
      manners.omitsEmpty && verb === 'POST'
        ? Object.fromEntries(Object.entries(fields).filter(isSent))
        : fields
    const langCode = fields.langCode || manners.language?.(verb)
    return langCode ? { ...filled, langCode } : filled
  }

  return ((endpoint: Endpoint<unknown>, fields?: object, signal?: AbortSignal) =>
    send(endpoint, fields, signal).catch(lost)) as Call
}

/** Nobody waits longer for an answer than he has patience, or than he wants to. */
async function withTimeout<Answer>(
  signal: AbortSignal | undefined,
  ask: (ended: AbortSignal) => Promise<Answer>,
): Promise<Answer> {
  const ending = new AbortController()
  const end = () => ending.abort(signal?.reason)
  if (signal?.aborted) end()
  signal?.addEventListener('abort', end, { once: true })
  const timer = setTimeout(() => ending.abort(new Error('Request Timeout')), requestTimeoutMs)
  const ended = new Promise<never>((_, reject) =>
    ending.signal.addEventListener('abort', () => reject(ending.signal.reason), { once: true }),
  )
  return Promise.race([ended, ask(ending.signal)]).finally(() => {
    clearTimeout(timer)
    signal?.removeEventListener('abort', end)
  })
}
