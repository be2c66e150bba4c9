import { parseJson } from '../records/json'
import { withQuery } from '../texts/addresses'
import { translate } from '../texts/translate'
import { syncExchangeTime } from '../time/exchangeTime'
import { withTimeout } from '../time/delays'
import { type Call, type Endpoint, type Envelope, fillPath, hasCode } from './endpoint'
import type { createOutbox, RawResponse } from './outbox'
import { parseResponse, refusalText } from './parseResponse'
import { createReadRequests, type LineOptions } from './readRequests'
import { signedNow } from './signing'

type Fields = Record<string, unknown>

interface Signer {
  id: string
  key: string
}

export interface PreparedRequest {
  method: string
  url: string
  headers: Record<string, string>
  type: 'application/json' | 'application/x-www-form-urlencoded'
  body?: Fields | readonly unknown[] | FormData
  /** Idempotency key. */
  key?: string
  /** Also true for a read that is sent by POST. */
  isReadOnly?: boolean
}

/** The functions are called anew for each request. */
export interface ClientOptions extends LineOptions {
  /** Resolves with a response of any status. Rejects when there is none. */
  send(request: PreparedRequest, signal: AbortSignal): Promise<RawResponse>
  /** Empty for a guest. */
  token(): string
  headers(token: string): Record<string, string>
  /** Without it, requests aren't signed. */
  signer?(): Signer
  language?(verb: Endpoint['verb']): string
  outbox?: ReturnType<typeof createOutbox>
  omitsEmpty?: boolean
  /** Called before the caller gets the reply. `isCurrent`: the session of the request is still in use. */
  onResponse?(reply: Fields, headers: RawResponse['headers'], isCurrent: boolean): void
  errorText(failure: Error): string
}

const requestTimeoutMs = 30_000

export const omitEmpty = (fields: object): Fields =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null && value !== ''))

/**
 * Calls never reject: without a response they resolve with code 500, `isLost` and a message for the user. Reads are
 * deduplicated and retried on another line; changes go through the outbox, which sends each once.
 */
export function createClient(options: ClientOptions): Call {
  const reads = createReadRequests(options)

  async function call(endpoint: Endpoint<unknown>, fields?: object, signal?: AbortSignal): Promise<Envelope> {
    // Read once: a request that waits or is retried stays in the session of its caller.
    const token = options.token()
    const signer = options.signer?.()
    const isWholeBody = Array.isArray(fields) || fields instanceof FormData
    const { path, rest } = fillPath(endpoint, isWholeBody ? {} : fields)
    const prepare = (key?: string) =>
      prepareRequest(endpoint, path, isWholeBody ? fields : rest, { token, signer, key })

    const receive = (reply: unknown, headers: RawResponse['headers'], isOwn = true) => {
      if (typeof reply === 'object' && reply)
        options.onResponse?.(reply as Fields, headers, isOwn && options.token() === token)
      return parseResponse(endpoint, reply) as Envelope
    }

    if (endpoint.isReadOnly) {
      const { verb } = endpoint
      const identity = [verb, path, fields, token, signer?.id, options.language?.(verb)]
      const { headers, readReply } = await reads.fetch(identity, (lineSignal) =>
        fetchReply(endpoint, prepare(), lineSignal),
      )
      return receive(readReply(), headers)
    }

    if (!options.outbox || fields instanceof FormData) {
      const { headers, readReply } = await reads.trackChange(fetchReply(endpoint, prepare(), signal))
      return receive(readReply(), headers)
    }

    return reads.trackChange(
      options.outbox.send({
        endpoint,
        path,
        sender: signer?.id ?? '',
        fingerprint: endpoint.fingerprint ?? fields,
        post: (key, timeoutSignal) => options.send(prepare(key), timeoutSignal),
        read: ({ headers, text }, isOwn) => receive(parseJson(text), headers, isOwn),
      }),
    )
  }

  async function fetchReply(endpoint: Endpoint<unknown>, request: PreparedRequest, signal?: AbortSignal) {
    const sentAt = Date.now()
    const response = await sendWithTimeout(request, signal)
    const { status, headers, text } = response
    const refusal = refusalText(response)
    if (refusal) return { headers, readReply: () => ({ code: 500, msg: refusal }) }
    if (status < 200 || status > 299) throw new Error(`Request failed with status code ${status}`)
    const parse = () => {
      const reply = parseJson(text)
      return reply === undefined ? text : reply
    }
    let parsed: unknown = parse()
    // A gateway or a captive portal has answered in place of the back end.
    if (!endpoint.bare && !hasCode(parsed)) throw new Error(translate('networkError'))
    syncExchangeTime(headers.date, sentAt, headers.age)
    return {
      headers,
      /** Gives each caller an object of its own, since callers may change it. */
      readReply(): unknown {
        const reply = parsed ?? parse()
        parsed = undefined
        return reply
      },
    }
  }

  /** Rejects as soon as `signal` aborts, even if `options.send` ignores it. */
  async function sendWithTimeout(request: PreparedRequest, signal?: AbortSignal): Promise<RawResponse> {
    signal?.throwIfAborted()
    const end = new AbortController()
    const aborted = new Promise<never>((_, reject) => {
      const abort = () => {
        end.abort(signal?.reason)
        reject(signal?.reason)
      }
      signal?.addEventListener('abort', abort, { once: true })
    })
    const response = await withTimeout(
      requestTimeoutMs,
      Promise.race([aborted, options.send(request, end.signal)]),
    )
    if (response) return response
    end.abort()
    throw new Error('Request Timeout')
  }

  function prepareRequest(
    { verb, body: encoding, isReadOnly }: Endpoint<unknown>,
    path: string,
    fields: Fields | readonly unknown[] | FormData,
    { token, signer, key }: { token: string; signer?: Signer; key?: string },
  ): PreparedRequest {
    const isRecord = !Array.isArray(fields) && !(fields instanceof FormData)
    const content =
      isRecord && (verb === 'GET' || verb === 'POST') ? completeFields(fields as Fields, verb) : fields
    const signature = signer && { v: signedNow(signer.id, signer.key) }
    const query = { ...signature, ...(verb === 'GET' && content) }
    return {
      method: verb,
      url: withQuery(options.address() + path, query as Parameters<typeof withQuery>[1]),
      headers: options.headers(token),
      key,
      isReadOnly: isReadOnly ?? false,
      type: encoding === 'form' ? 'application/x-www-form-urlencoded' : 'application/json',
      body: verb === 'POST' || verb === 'PUT' ? content : undefined,
    }
  }

  function completeFields(fields: Fields, verb: 'GET' | 'POST'): Fields {
    const sent = options.omitsEmpty && verb === 'POST' ? omitEmpty(fields) : fields
    const langCode = fields.langCode || options.language?.(verb)
    return langCode ? { ...sent, langCode } : sent
  }

  return ((endpoint: Endpoint<unknown>, fields?: object, signal?: AbortSignal) =>
    call(endpoint, fields, signal).catch((failure: Error): Envelope => ({
      code: 500,
      msg: options.errorText(failure),
      isLost: true,
    }))) as Call
}
