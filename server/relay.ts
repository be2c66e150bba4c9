import { once } from 'node:events'
import {
  Agent as PlainAgent,
  request as plainRequest,
  validateHeaderName,
  validateHeaderValue,
} from 'node:http'
import type { IncomingMessage, RequestOptions, ServerResponse } from 'node:http'
import { Agent as SecureAgent, request as secureRequest } from 'node:https'
import { isRecord, parseRecord } from '@common/records/json'
import { packHead, type RelayedRequest } from '@kit/browser/relay'
import type { PackedResponse, createRequestLog } from './requestLog'

interface RelayOptions {
  /** The host to connect to for an address; nothing when the app has no business there. */
  reach(address: URL): string | undefined
  changes: ReturnType<typeof createRequestLog>
  /** The address that the back end sees as the caller's. */
  caller?: string
  /** Hears of pages that aren't the app's own, and ask all the same. */
  stranger?(origin: string): void
  /** Hears of each back end that has answered, or why it hasn't. */
  heard?(address: URL, failure?: unknown): void
  /** Milliseconds for one request, redirects included. */
  patience?: number
  largestRequest?: number
  largestAnswer?: number
}

/** Connections rest for less time than back ends keep them, so that no request meets one that is just closing. */
const rest = { keepAlive: true, timeout: 4000 }
const agents = { plain: new PlainAgent(rest), secure: new SecureAgent(rest) }

/**
 * The connection's own headers are made here, whatever the page says, and so are those that tell on whose behalf the
 * server asks: a page could write any address there.
 */
const ownHeaders =
  /^(host|connection|keep-alive|content-length|transfer-encoding|te|trailer|upgrade|expect|accept-encoding|idempotency-key|via|proxy-.*|.*forwarded.*|.*(ip|ipv[46]|addr|address))$/

/** After so many ms without a word a phone has reason to give up, and the back end is to blame. */
const responseTimeoutMs = 10_000

/**
 * Sends one request of the app to a back end and hands its answer back, `Set-Cookie` included, as data. Nothing that it
 * tells anybody holds what belongs to the user alone: no path, query, header or body.
 */
export async function relay(
  request: IncomingMessage,
  response: ServerResponse,
  options: RelayOptions,
): Promise<void> {
  const { patience = 60_000, largestRequest = 1 << 20, largestAnswer = 32 << 20 } = options
  const { origin } = request.headers
  const isOwnPage = isFromOwnPage(request)
  if (origin && !isOwnPage) options.stranger?.(origin)
  if (request.method !== 'POST' || !isOwnPage) return refuse(response, 403, 'for the app only')

  const text = await readText(request, largestRequest, options.caller).catch(() => undefined)
  const wanted = text === undefined ? undefined : readRequest(text)
  if (!wanted) return refuse(response, 400, 'not a request')
  const host = options.reach(wanted.address)
  if (!host) return refuse(response, 403, 'the settings name no such address')

  response.writeHead(200, headers)
  response.flushHeaders()
  const ways = { host, caller: options.caller, patience, largestAnswer, heard: options.heard }
  const { key, id = key, isStatusCheck, age } = wanted
  if (!key || !id) return pass(wanted, response, ways)
  const { changes, caller } = options
  if (isStatusCheck) return void response.end(changes.status(id, age, caller))
  const send = () => carryOut(wanted, ways)
  const sendOnce = () => changes.submit(key, send, caller)
  // Those pages keep the keys of log-ins on the phone, where no outcome may be found by them.
  const isGuest = !Object.keys(wanted.headers).some((name) => name.toLowerCase() === 'x-auth-token')
  response.end(await (id === key ? sendOnce() : changes.submit(id, isGuest ? send : sendOnce, caller)))
}

interface Ways extends Pick<RelayOptions, 'caller' | 'heard'> {
  /** To connect to. */
  host: string
  patience: number
  largestAnswer: number
}

/** `id`: pages of the version before name each request, beside its key, and ask for the outcome by that. */
type Wanted = RelayedRequest & { address: URL; id?: string }

/** A question: its answer passes through as it comes, and a phone that no longer waits for it has taken it back. */
async function pass(wanted: Wanted, response: ServerResponse, ways: Ways): Promise<void> {
  const { patience, largestAnswer, heard } = ways
  const gone = new AbortController()
  response.on('close', () => gone.abort())
  if (response.destroyed) return
  let hasBegun = false
  const since = performance.now()
  try {
    const signal = AbortSignal.any([AbortSignal.timeout(patience), gone.signal])
    const answer = await send(wanted, { ...ways, signal })
    response.write(headOf(answer))
    hasBegun = true
    for await (const piece of piecesOf(answer, largestAnswer))
      if (!response.write(piece)) await once(response, 'drain', { signal: gone.signal })
    response.end()
    heard?.(wanted.address)
  } catch (failure) {
    if (!gone.signal.aborted) heard?.(wanted.address, failure)
    else if (!hasBegun && performance.now() - since > responseTimeoutMs) heard?.(wanted.address, noAnswer)
    // Half an answer must not pass for a whole one.
    if (hasBegun) response.destroy()
    else response.end(packHead({ failed: reasonOf(failure) }))
  }
}

/**
 * A change: it is carried to its end though the phone may be gone, and its whole answer is kept for a phone that asks
 * again.
 */
async function carryOut(wanted: Wanted, ways: Ways): Promise<PackedResponse> {
  try {
    const answer = await send(wanted, { ...ways, signal: AbortSignal.timeout(ways.patience) })
    const pieces: Uint8Array[] = [headOf(answer)]
    for await (const piece of piecesOf(answer, ways.largestAnswer)) pieces.push(piece)
    ways.heard?.(wanted.address)
    return Buffer.concat(pieces)
  } catch (failure) {
    ways.heard?.(wanted.address, failure)
    return packHead(
      notSent.has(failure as object) ? { status: 0, headers: {} } : { failed: reasonOf(failure) },
    )
  }
}

/** Requests that found no connection to their back end, which can't have acted on them. */
const notSent = new WeakSet<object>()

function headOf(answer: IncomingMessage): Uint8Array {
  const said = Object.entries(answer.headers).map(([name, value]) => [name, [value].flat().join(', ')])
  return packHead({ status: answer.statusCode ?? 0, headers: Object.fromEntries(said) })
}

async function* piecesOf(answer: IncomingMessage, largest: number) {
  let size = 0
  for await (const piece of answer as AsyncIterable<Buffer>) {
    size += piece.length
    if (size > largest) throw new Error('the answer is too large')
    yield piece
  }
}

const noAnswer = new DOMException('no answer in time', 'TimeoutError')

const reasonOf = (failure: unknown) =>
  failure instanceof Error ? ('code' in failure ? String(failure.code) : failure.name) : 'failed'

/** A proxy in front of the app keeps neither these headers back nor anything that follows. */
const headers = {
  'content-type': 'application/octet-stream',
  'cache-control': 'no-store, no-transform',
  'x-accel-buffering': 'no',
}

function refuse(response: ServerResponse, status: number, reason: string): void {
  response.writeHead(status, { 'content-type': 'text/plain' }).end(reason)
}

function isFromOwnPage({ headers }: IncomingMessage): boolean {
  const { origin = '', host } = headers
  return URL.canParse(origin) && new URL(origin).host === host
}

/** So much of requests that haven't come whole may one caller leave here. A usual one has less than 1 kB. */
const maxUnfinishedBytes = 8 << 20
const unfinishedBytes = new Map<string, number>()

async function readText(request: IncomingMessage, largest: number, caller = ''): Promise<string> {
  const pieces: Buffer[] = []
  let size = 0
  const count = (more: number) => {
    const all = (unfinishedBytes.get(caller) ?? 0) + more
    if (all) unfinishedBytes.set(caller, all)
    else unfinishedBytes.delete(caller)
    return all
  }
  try {
    for await (const piece of request as AsyncIterable<Buffer>) {
      pieces.push(piece)
      size += piece.length
      if (count(piece.length) > maxUnfinishedBytes || size > largest)
        throw new Error('the request is too large')
    }
    return Buffer.concat(pieces).toString()
  } finally {
    count(-size)
  }
}

const methods = new Set(['GET', 'HEAD', 'POST', 'PUT', 'PATCH', 'DELETE'])

function readRequest(text: string): Wanted | undefined {
  const {
    method,
    url,
    headers,
    body = '',
    key,
    id,
    isStatusCheck,
    isAgain,
    age,
    unpacks,
  } = parseRecord(text) ?? {}
  if (typeof method !== 'string' || typeof url !== 'string' || typeof body !== 'string') return undefined
  if (!methods.has(method) || !URL.canParse(url) || !isHeaders(headers)) return undefined
  return {
    method,
    url,
    headers,
    body,
    address: new URL(url),
    key: [key, id].find(isName),
    id: isName(id) ? id : undefined,
    isStatusCheck: isStatusCheck === true || isAgain === true,
    age: typeof age === 'number' ? age : undefined,
    unpacks: unpacks === true,
  }
}

const isName = (value: unknown): value is string => typeof value === 'string' && /^[\w-]{1,99}$/.test(value)

function isHeaders(value: unknown): value is Record<string, string> {
  if (!isRecord(value)) return false
  try {
    return Object.entries(value).every(([name, text]) => {
      if (typeof text !== 'string') return false
      validateHeaderName(name)
      validateHeaderValue(name, text)
      return true
    })
  } catch {
    return false
  }
}

type Route = Pick<Ways, 'host' | 'caller'> & { signal: AbortSignal }

/** Follows redirects as long as they stay with the same back end; any other is the answer itself. */
async function send(wanted: Wanted, way: Route, redirects = 5): Promise<IncomingMessage> {
  const { address, method, headers, body = '', key, unpacks } = wanted
  const answer = await ask(address, body, {
    method,
    host: way.host,
    signal: way.signal,
    headers: {
      ...Object.fromEntries(
        Object.entries(headers)
          .map(([name, value]) => [name.toLowerCase(), value] as const)
          .filter(([name]) => !ownHeaders.test(name)),
      ),
      host: address.host,
      'accept-encoding': unpacks ? 'gzip' : 'identity',
      ...(way.caller && { 'x-forwarded-for': way.caller }),
      ...(key && { 'idempotency-key': key }),
      ...((body || method === 'POST') && { 'content-length': Buffer.byteLength(body) }),
    },
  })
  const { statusCode = 0, headers: said } = answer
  const next =
    [301, 302, 303, 307, 308].includes(statusCode) && URL.canParse(said.location ?? '', address.href)
      ? new URL(said.location ?? '', address.href)
      : undefined
  if (next?.origin !== address.origin || !redirects) return answer
  answer.resume()
  const keepsBody = statusCode > 303 || method === 'GET' || method === 'HEAD'
  return send(
    { ...wanted, address: next, ...(!keepsBody && { method: 'GET', body: '' }) },
    way,
    redirects - 1,
  )
}

function ask(address: URL, body: string, options: RequestOptions): Promise<IncomingMessage> {
  const isSecure = address.protocol === 'https:'
  return new Promise((resolve, reject) => {
    const request = (isSecure ? secureRequest : plainRequest)({
      ...options,
      agent: isSecure ? agents.secure : agents.plain,
      port: address.port,
      path: address.pathname + address.search,
    })
    let isConnected = false
    request.on('socket', (socket) => {
      if (!socket.connecting) isConnected = true
      else socket.once(isSecure ? 'secureConnect' : 'connect', () => (isConnected = true))
    })
    request.on('response', resolve)
    request.on('error', (failure) => {
      if (!isConnected) notSent.add(failure)
      reject(failure)
    })
    request.end(body)
  })
}
