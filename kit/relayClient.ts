import { unpackHead, type RelayedResponseHead, type RelayedRequest } from './browser/relay'
import { fetchWithRetry } from './connection'
import { withConnectionSlot } from './connectionSlots'
import type { ChangeStatus, HttpRequest } from './phone'

/** The endpoint of the app's server that forwards requests to the back ends. */
const relayPath = '/relay'

export interface RelayedResponse extends RelayedResponseHead {
  bytes: Uint8Array<ArrayBuffer>
}

type Request = Pick<RelayedRequest, 'method' | 'url' | 'headers' | 'body' | 'key'> &
  Pick<HttpRequest, 'overtakes' | 'isReadOnly'>

const readMethods = /^(get|head)$/i
const unpacks = 'DecompressionStream' in globalThis
const statusTimeoutMs = 5000

/**
 * Sends a request to a back end of the app. Rejects unless the whole response arrives; `fetchStatus` then returns the outcome
 * of a change.
 *
 * Browsers use separate connections for requests with and without credentials, so an urgent request (`overtakes`) is sent
 * "with" them to pass those that a silent back end blocks. WebKit makes no such difference: see `withConnectionSlot`.
 */
export async function sendViaRelay(
  { overtakes, isReadOnly, ...request }: Request,
  signal?: AbortSignal,
  at = relayPath,
): Promise<RelayedResponse> {
  const isChange = !(isReadOnly ?? readMethods.test(request.method))
  const key = isChange ? (request.key ?? randomKey()) : undefined
  const sendNow = async () => {
    const credentials = overtakes ? 'same-origin' : 'omit'
    const response = await post({ ...request, key, unpacks }, at, { signal, credentials })
    if (!response.ok) throw new Error(`no answer: ${response.status}`)
    return unpackHead(await response.arrayBuffer())
  }
  const { head, body } = await (overtakes ? sendNow() : withConnectionSlot(sendNow, signal))
  if ('status' in head) return decompress(head, body)
  throw new Error(`no answer: ${'failed' in head ? head.failed : head.open}`)
}

/** See `changeStatus` of the phone. */
export async function fetchStatus(
  url: string,
  key: string,
  age?: number,
  at = relayPath,
): Promise<RelayedResponse | Extract<ChangeStatus, string>> {
  const statusRequest = { method: 'POST', url, headers: {}, key, isStatusCheck: true, age, unpacks }
  const controller = new AbortController()
  const timer = setTimeout(() => controller.abort(), statusTimeoutMs)
  try {
    const response = await post(statusRequest, at, { signal: controller.signal, credentials: 'same-origin' })
    // A proxy in front of the server has no process to forward to at the moment, or blocks the phone.
    if (response.status >= 500) throw new Error(`no answer: ${response.status}`)
    if (!response.ok) return 'unknown'
    const { head, body } = unpackHead(await response.arrayBuffer())
    if ('status' in head) return await decompress(head, body)
    return 'open' in head ? head.open : 'unanswered'
  } finally {
    clearTimeout(timer)
  }
}

const post = (request: RelayedRequest, at: string, options: Pick<RequestInit, 'signal' | 'credentials'>) =>
  // A load balancer routes by this prefix, so a status check reaches the same process. Its log must not hold a whole key.
  (!request.key || request.isStatusCheck ? fetchWithRetry : fetch)(
    request.key ? `${at}?key=${request.key.slice(0, 8)}` : at,
    {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(request),
      ...options,
    },
  )

async function decompress(
  head: RelayedResponseHead,
  body: Uint8Array<ArrayBuffer>,
): Promise<RelayedResponse> {
  if (head.headers['content-encoding'] !== 'gzip') return { ...head, bytes: body }
  const stream = new Blob([body]).stream().pipeThrough(new DecompressionStream('gzip'))
  return { ...head, bytes: new Uint8Array(await new Response(stream).arrayBuffer()) }
}

/** `crypto.randomUUID` is missing on pages without HTTPS. */
const randomKey = () =>
  Array.from(crypto.getRandomValues(new Uint32Array(4)), (part) => part.toString(36)).join('-')
