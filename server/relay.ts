import { once } from 'node:events'
import { Agent as PlainAgent, request as plainRequest } from 'node:http'
import type { IncomingMessage, RequestOptions, ServerResponse } from 'node:http'
import { Agent as SecureAgent, request as secureRequest } from 'node:https'
import { parseRecord } from '@common/json'
import { packAnswer, relayHeader, type RelayedRequest } from '@kit/browser/relay'

export interface RelayOptions {
  /** The host to connect to for an address; nothing when the app has no business there. */
  reach(address: URL): string | undefined
  /** Hears why a back end gave no answer. */
  failed?(address: URL, failure: unknown): void
  /** Milliseconds for one request, redirects included. */
  patience?: number
  largestRequest?: number
  largestAnswer?: number
}

/** Connections rest for less time than back ends keep them, so that no request meets one that is just closing. */
const rest = { keepAlive: true, timeout: 4000 }
const agents = { plain: new PlainAgent(rest), secure: new SecureAgent(rest) }

/** The connection's own headers are made here, whatever the page says. */
const ownHeaders =
  /^(host|connection|keep-alive|content-length|transfer-encoding|te|trailer|upgrade|expect|accept-encoding|proxy-.*)$/

/**
 * Sends one request of the app to a back end and hands its answer back, `Set-Cookie` included, as data. It writes no
 * log: addresses and headers hold what belongs to the user alone.
 */
export async function relay(
  request: IncomingMessage,
  response: ServerResponse,
  options: RelayOptions,
): Promise<void> {
  const { patience = 60_000, largestRequest = 1 << 20, largestAnswer = 32 << 20 } = options
  if (request.method !== 'POST' || !isFromOwnPage(request)) return refuse(response, 403, 'for the app only')
  const deadline = AbortSignal.timeout(patience)
  const gone = new AbortController()
  response.on('close', () => gone.abort())

  try {
    const wanted = readRequest(await readText(request, largestRequest))
    if (!wanted) return refuse(response, 400, 'not a request')
    const answer = await send(wanted, {
      reach: options.reach,
      signal: AbortSignal.any([deadline, gone.signal]),
      packing: request.headers['accept-encoding'],
    }).catch((failure: unknown) => {
      options.failed?.(wanted.address, failure)
      throw failure
    })
    if (!answer) return refuse(response, 403, 'the settings name no such address')

    const headers = Object.entries(answer.headers).map(([name, value]) => [name, [value].flat().join(', ')])
    response.writeHead(200, {
      [relayHeader]: packAnswer({ status: answer.statusCode ?? 0, headers: Object.fromEntries(headers) }),
      'content-type': 'application/octet-stream',
      'cache-control': 'no-store',
      ...(answer.headers['content-encoding'] && { 'content-encoding': answer.headers['content-encoding'] }),
    })
    let size = 0
    for await (const piece of answer as AsyncIterable<Buffer>) {
      size += piece.length
      if (size > largestAnswer) throw new Error('the answer is too large')
      if (!response.write(piece)) await once(response, 'drain', { signal: gone.signal })
    }
    response.end()
  } catch (failure) {
    // Half an answer must not pass for a whole one.
    if (response.headersSent) response.destroy()
    else
      refuse(response, 502, failure instanceof Error && 'code' in failure ? String(failure.code) : 'failed')
  }
}

function refuse(response: ServerResponse, status: number, reason: string): void {
  response.writeHead(status, { 'content-type': 'text/plain' }).end(reason)
}

function isFromOwnPage({ headers }: IncomingMessage): boolean {
  const { origin = '', host } = headers
  return URL.canParse(origin) && new URL(origin).host === host
}

async function readText(request: IncomingMessage, largest: number): Promise<string> {
  const pieces: Buffer[] = []
  let size = 0
  for await (const piece of request as AsyncIterable<Buffer>) {
    size += piece.length
    if (size > largest) throw new Error('the request is too large')
    pieces.push(piece)
  }
  return Buffer.concat(pieces).toString()
}

function readRequest(text: string): (RelayedRequest & { address: URL }) | undefined {
  const { method, url, headers, body = '' } = parseRecord(text) ?? {}
  if (typeof method !== 'string' || typeof url !== 'string' || typeof body !== 'string') return undefined
  if (!URL.canParse(url) || typeof headers !== 'object' || !headers) return undefined
  return { method, url, headers: { ...headers }, body, address: new URL(url) }
}

interface Way {
  reach: RelayOptions['reach']
  signal: AbortSignal
  packing?: string | string[]
}

/** Follows redirects as long as they stay with the same back end; any other is the answer itself. */
async function send(
  wanted: RelayedRequest & { address: URL },
  way: Way,
  redirects = 5,
): Promise<IncomingMessage | undefined> {
  const { address, method, headers, body = '' } = wanted
  const host = way.reach(address)
  if (!host) return undefined
  const answer = await ask(address, body, {
    method,
    host,
    signal: way.signal,
    headers: {
      ...Object.fromEntries(
        Object.entries(headers)
          .map(([name, value]) => [name.toLowerCase(), value] as const)
          .filter(([name]) => !ownHeaders.test(name)),
      ),
      host: address.host,
      'accept-encoding': way.packing ?? 'identity',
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
    request.on('response', resolve)
    request.on('error', reject)
    request.end(body)
  })
}
