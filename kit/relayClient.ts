import { unpackHead, type RelayedResponseHead, type RelayedRequest } from './browser/relay'
import { fetchWithRetry } from './connection'
import { withConnectionSlot } from './connectionSlots'
import type { ChangeStatus, HttpRequest, HttpResponse } from './phone'

const defaultRelayUrl = '/relay'

interface RelayedResponse extends RelayedResponseHead {
  bytes: Uint8Array<ArrayBuffer>
}

type Request = Pick<RelayedRequest, 'method' | 'url' | 'headers' | 'body' | 'key'> &
  Pick<HttpRequest, 'isUrgent' | 'isReadOnly'>

const readMethods = /^(get|head)$/i
const unpacks = 'DecompressionStream' in globalThis
const statusTimeoutMs = 5000

/**
 * Rejects unless the whole response arrives; `fetchChangeStatus` then returns the outcome of a change.
 *
 * Browsers use separate connections for requests with and without credentials. Urgent requests use those with credentials,
 * so they don't wait behind a silent back end. For WebKit, which makes no such difference, see `withConnectionSlot`.
 */
export async function sendViaRelay(
  { isUrgent, isReadOnly, ...request }: Request,
  signal?: AbortSignal,
  relayUrl = defaultRelayUrl,
): Promise<RelayedResponse> {
  const isChange = !(isReadOnly ?? readMethods.test(request.method))
  const key = isChange ? (request.key ?? randomKey()) : undefined
  const sendNow = async () => {
    const credentials = isUrgent ? 'same-origin' : 'omit'
    const response = await post({ ...request, key, unpacks }, relayUrl, { signal, credentials })
    if (!response.ok) throw new Error(`no response: ${response.status}`)
    return unpackHead(await response.arrayBuffer())
  }
  const { head, body } = await (isUrgent ? sendNow() : withConnectionSlot(sendNow, signal))
  if ('status' in head) return decompress(head, body)
  throw new Error(`no response: ${'failed' in head ? head.failed : head.open}`)
}

export async function fetchChangeStatus(
  url: string,
  key: string,
  ageMs?: number,
  relayUrl = defaultRelayUrl,
): Promise<ChangeStatus> {
  const statusRequest = { method: 'POST', url, headers: {}, key, isStatusCheck: true, age: ageMs, unpacks }
  const controller = new AbortController()
  const timer = setTimeout(() => controller.abort(), statusTimeoutMs)
  try {
    const response = await post(statusRequest, relayUrl, {
      signal: controller.signal,
      credentials: 'same-origin',
    })
    // A proxy in front of the server has no process to forward to at the moment, or blocks the phone.
    if (response.status >= 500) throw new Error(`no response: ${response.status}`)
    if (!response.ok) return 'unknown'
    const { head, body } = unpackHead(await response.arrayBuffer())
    if ('status' in head) return withText(await decompress(head, body))
    return 'open' in head ? head.open : 'unanswered'
  } finally {
    clearTimeout(timer)
  }
}

const post = (
  request: RelayedRequest,
  relayUrl: string,
  options: Pick<RequestInit, 'signal' | 'credentials'>,
) =>
  // A load balancer routes by this prefix, so a status check reaches the same process. Its log must not hold a whole key.
  (!request.key || request.isStatusCheck ? fetchWithRetry : fetch)(
    request.key ? `${relayUrl}?key=${request.key.slice(0, 8)}` : relayUrl,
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

export const withText = ({ bytes, ...response }: RelayedResponse): HttpResponse => ({
  ...response,
  text: new TextDecoder().decode(bytes),
})

/** `crypto.randomUUID` is missing on pages without HTTPS. */
const randomKey = () =>
  Array.from(crypto.getRandomValues(new Uint32Array(4)), (part) => part.toString(36)).join('-')
