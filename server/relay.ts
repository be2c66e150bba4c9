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
import type { PackedResponse, createSentChanges } from './sentChanges'

interface RelayOptions {
  /** Returns the host to connect to for an address, or `undefined` if the settings don't allow it. */
  resolveHost(address: URL): string | undefined
  sentChanges: ReturnType<typeof createSentChanges>
  /** The address that the back end sees as the caller's. */
  caller?: string
  onForeignOrigin?(origin: string): void
  /** Called after each response of a back end, or with the reason why there is none. */
  onResult?(address: URL, failure?: unknown): void
  /** For one request, redirects included. */
  timeoutMs?: number
  maxRequestBytes?: number
  maxResponseBytes?: number
}

/** Shorter than back ends keep idle connections, so that no request is sent over one that is closing. */
const keepAliveOptions = { keepAlive: true, timeout: 4000 }
const agents = { plain: new PlainAgent(keepAliveOptions), secure: new SecureAgent(keepAliveOptions) }

/** Headers that aren't forwarded: those of the connection, and those with the caller's address, which a page could forge. */
const droppedHeaders =
  /^(host|connection|keep-alive|content-length|transfer-encoding|te|trailer|upgrade|expect|accept-encoding|idempotency-key|via|proxy-.*|.*forwarded.*|.*(ip|ipv[46]|addr|address))$/

/** If a phone aborts a read that had no response for this long, the back end counts as failing. */
const responseTimeoutMs = 10_000

/** Forwards a request of the app to a back end. Logs nothing but hosts: paths, headers and bodies are the user's private data. */
export async function relay(
  request: IncomingMessage,
  response: ServerResponse,
  options: RelayOptions,
): Promise<void> {
  const { timeoutMs = 60_000, maxRequestBytes = 1 << 20, maxResponseBytes = 32 << 20 } = options
  const { origin } = request.headers
  const isOwnPage = isFromOwnPage(request)
  if (origin && !isOwnPage) options.onForeignOrigin?.(origin)
  if (request.method !== 'POST' || !isOwnPage) return refuse(response, 403, 'for the app only')

  const text = await readText(request, maxRequestBytes, options.caller).catch(() => undefined)
  const parsed = text === undefined ? undefined : readRequest(text)
  if (!parsed) return refuse(response, 400, 'not a request')
  const host = options.resolveHost(parsed.address)
  if (!host) return refuse(response, 403, 'the settings name no such address')

  response.writeHead(200, relayResponseHeaders)
  response.flushHeaders()
  const sendOptions = {
    host,
    caller: options.caller,
    timeoutMs,
    maxResponseBytes,
    onResult: options.onResult,
  }
  const { key, id = key, isStatusCheck, age } = parsed
  if (!key || !id) return relayRead(parsed, response, sendOptions)
  const { sentChanges, caller } = options
  if (isStatusCheck) return void response.end(sentChanges.status(id, age, caller))
  const send = () => relayChange(parsed, sendOptions)
  const sendOnce = () => sentChanges.submit(key, send, caller)
  // Pages of the previous version store the keys of logins on the phone, and a key must not lead to the session in the
  // response.
  const isGuest = !Object.keys(parsed.headers).some((name) => name.toLowerCase() === 'x-auth-token')
  response.end(await (id === key ? sendOnce() : sentChanges.submit(id, isGuest ? send : sendOnce, caller)))
}

interface SendOptions extends Pick<RelayOptions, 'caller' | 'onResult'> {
  host: string
  timeoutMs: number
  maxResponseBytes: number
}

/**
 * `id`: pages of the previous version have an id per request beside its key, and check the outcome by that. Their files are
 * served for 30 days, so `id` and `isAgain` can go in February 2027.
 */
type ParsedRequest = RelayedRequest & { address: URL; id?: string }

/** Streams the response, and cancels the request when the phone disconnects. */
async function relayRead(
  parsed: ParsedRequest,
  response: ServerResponse,
  options: SendOptions,
): Promise<void> {
  const { timeoutMs, maxResponseBytes, onResult } = options
  const disconnected = new AbortController()
  response.on('close', () => disconnected.abort())
  if (response.destroyed) return
  let hasStarted = false
  const startedAt = performance.now()
  try {
    const signal = AbortSignal.any([AbortSignal.timeout(timeoutMs), disconnected.signal])
    const backEndResponse = await send(parsed, { ...options, signal })
    response.write(packResponseHead(backEndResponse))
    hasStarted = true
    for await (const chunk of readChunks(backEndResponse, maxResponseBytes))
      if (!response.write(chunk)) await once(response, 'drain', { signal: disconnected.signal })
    response.end()
    onResult?.(parsed.address)
  } catch (failure) {
    if (!disconnected.signal.aborted) onResult?.(parsed.address, failure)
    else if (!hasStarted && performance.now() - startedAt > responseTimeoutMs)
      onResult?.(parsed.address, timeoutError)
    // A partial response must not look complete.
    if (hasStarted) response.destroy()
    else response.end(packHead({ failed: reasonOf(failure) }))
  }
}

/** Completes the request even if the phone disconnects, and returns the whole response for later status checks. */
async function relayChange(parsed: ParsedRequest, options: SendOptions): Promise<PackedResponse> {
  try {
    const response = await send(parsed, { ...options, signal: AbortSignal.timeout(options.timeoutMs) })
    const chunks: Uint8Array[] = [packResponseHead(response)]
    for await (const chunk of readChunks(response, options.maxResponseBytes)) chunks.push(chunk)
    options.onResult?.(parsed.address)
    return Buffer.concat(chunks)
  } catch (failure) {
    options.onResult?.(parsed.address, failure)
    return packHead(
      notSent.has(failure as object) ? { status: 0, headers: {} } : { failed: reasonOf(failure) },
    )
  }
}

/** Errors of requests that never connected to their back end, so it can't have processed them. */
const notSent = new WeakSet<object>()

function packResponseHead(response: IncomingMessage): Uint8Array {
  const responseHeaders = Object.entries(response.headers).map(([name, value]) => [
    name,
    [value].flat().join(', '),
  ])
  return packHead({ status: response.statusCode ?? 0, headers: Object.fromEntries(responseHeaders) })
}

async function* readChunks(response: IncomingMessage, maxBytes: number) {
  let size = 0
  for await (const chunk of response as AsyncIterable<Buffer>) {
    size += chunk.length
    if (size > maxBytes) throw new Error('the answer is too large')
    yield chunk
  }
}

const timeoutError = new DOMException('no answer in time', 'TimeoutError')

const reasonOf = (failure: unknown) =>
  failure instanceof Error ? ('code' in failure ? String(failure.code) : failure.name) : 'failed'

/** Keeps proxies in front of the app from buffering or transforming the response. */
const relayResponseHeaders = {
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

/** Limits the memory that one caller can occupy with unfinished requests. A usual request has less than 1 kB. */
const maxUnfinishedBytes = 8 << 20
const unfinishedBytes = new Map<string, number>()

async function readText(request: IncomingMessage, maxBytes: number, caller = ''): Promise<string> {
  const chunks: Buffer[] = []
  let size = 0
  const count = (more: number) => {
    const all = (unfinishedBytes.get(caller) ?? 0) + more
    if (all) unfinishedBytes.set(caller, all)
    else unfinishedBytes.delete(caller)
    return all
  }
  try {
    for await (const chunk of request as AsyncIterable<Buffer>) {
      chunks.push(chunk)
      size += chunk.length
      if (count(chunk.length) > maxUnfinishedBytes || size > maxBytes)
        throw new Error('the request is too large')
    }
    return Buffer.concat(chunks).toString()
  } finally {
    count(-size)
  }
}

const methods = new Set(['GET', 'HEAD', 'POST', 'PUT', 'PATCH', 'DELETE'])

function readRequest(text: string): ParsedRequest | undefined {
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
    key: [key, id].find(isKey),
    id: isKey(id) ? id : undefined,
    isStatusCheck: isStatusCheck === true || isAgain === true,
    age: typeof age === 'number' ? age : undefined,
    unpacks: unpacks === true,
  }
}

const isKey = (value: unknown): value is string => typeof value === 'string' && /^[\w-]{1,99}$/.test(value)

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

type ConnectOptions = Pick<SendOptions, 'host' | 'caller'> & { signal: AbortSignal }

/** Follows redirects within the same back end, and returns any other redirect as the response. */
async function send(parsed: ParsedRequest, options: ConnectOptions, redirects = 5): Promise<IncomingMessage> {
  const { address, method, headers, body = '', key, unpacks } = parsed
  const response = await sendHttp(address, body, {
    method,
    host: options.host,
    signal: options.signal,
    headers: {
      ...Object.fromEntries(
        Object.entries(headers)
          .map(([name, value]) => [name.toLowerCase(), value] as const)
          .filter(([name]) => !droppedHeaders.test(name)),
      ),
      host: address.host,
      'accept-encoding': unpacks ? 'gzip' : 'identity',
      ...(options.caller && { 'x-forwarded-for': options.caller }),
      ...(key && { 'idempotency-key': key }),
      ...((body || method === 'POST') && { 'content-length': Buffer.byteLength(body) }),
    },
  })
  const { statusCode = 0, headers: responseHeaders } = response
  const redirect =
    [301, 302, 303, 307, 308].includes(statusCode) &&
    URL.canParse(responseHeaders.location ?? '', address.href)
      ? new URL(responseHeaders.location ?? '', address.href)
      : undefined
  if (redirect?.origin !== address.origin || !redirects) return response
  response.resume()
  const keepsBody = statusCode > 303 || method === 'GET' || method === 'HEAD'
  return send(
    { ...parsed, address: redirect, ...(!keepsBody && { method: 'GET', body: '' }) },
    options,
    redirects - 1,
  )
}

function sendHttp(address: URL, body: string, options: RequestOptions): Promise<IncomingMessage> {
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
