import { unpackHead, type RelayedAnswer, type RelayedRequest } from './browser/relay'
import { fetchWithRetry } from './connection'
import { withConnectionSlot } from './connectionSlots'
import type { ChangeStatus, HttpRequest } from './phone'

/** Where the process that serves the app takes requests to its back ends. */
const relay = '/relay'

export interface RelayedResponse extends RelayedAnswer {
  bytes: Uint8Array<ArrayBuffer>
}

type Request = Pick<RelayedRequest, 'method' | 'url' | 'headers' | 'body' | 'key'> &
  Pick<HttpRequest, 'overtakes' | 'isReadOnly'>

const reads = /^(get|head)$/i
const unpacks = 'DecompressionStream' in globalThis
const statusTimeoutMs = 5000

/**
 * Sends a request to a back end of the app. Rejects without a whole response; `fetchStatus` then tells what has become of a
 * change.
 *
 * Browsers keep few connections to one host, and a silent back end soon holds them all. Requests with credentials have
 * others than those without: that is how one `overtakes`, though there are none to send. In WebKit they all share the
 * same, and it finds one that the others have left free.
 */
export async function sendViaRelay(
  { overtakes, isReadOnly, ...request }: Request,
  signal?: AbortSignal,
  at = relay,
): Promise<RelayedResponse> {
  const isChange = !(isReadOnly ?? reads.test(request.method))
  const key = isChange ? (request.key ?? randomKey()) : undefined
  const go = async () => {
    const credentials = overtakes ? 'same-origin' : 'omit'
    const response = await post({ ...request, key, unpacks }, at, { signal, credentials })
    if (!response.ok) throw new Error(`no answer: ${response.status}`)
    return unpackHead(await response.arrayBuffer())
  }
  const { head, body } = await (overtakes ? go() : withConnectionSlot(go, signal))
  if ('status' in head) return unpack(head, body)
  throw new Error(`no answer: ${'failed' in head ? head.failed : head.open}`)
}

/**
 * What has become of the change with this key. `url` tells to which back end it went; `age` how many ms ago it was sent,
 * missing while it may still be on its way to the server. Rejects when the server can't be reached.
 */
export async function fetchStatus(
  url: string,
  key: string,
  age?: number,
  at = relay,
): Promise<RelayedResponse | Extract<ChangeStatus, string>> {
  const question = { method: 'POST', url, headers: {}, key, isStatusCheck: true, age, unpacks }
  const end = new AbortController()
  const timer = setTimeout(() => end.abort(), statusTimeoutMs)
  try {
    const response = await post(question, at, { signal: end.signal, credentials: 'same-origin' })
    // What stands in front of the server has no process to ask just now, or keeps the phone away from it.
    if (response.status >= 500) throw new Error(`no answer: ${response.status}`)
    if (!response.ok) return 'unknown'
    const { head, body } = unpackHead(await response.arrayBuffer())
    if ('status' in head) return await unpack(head, body)
    return 'open' in head ? head.open : 'unanswered'
  } finally {
    clearTimeout(timer)
  }
}

const post = (request: RelayedRequest, at: string, options: Pick<RequestInit, 'signal' | 'credentials'>) =>
  // A balancer sends all that has the same beginning to one process. Its log must not hold a whole key.
  (!request.key || request.isStatusCheck ? fetchWithRetry : fetch)(
    request.key ? `${at}?key=${request.key.slice(0, 8)}` : at,
    {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(request),
      ...options,
    },
  )

async function unpack(head: RelayedAnswer, body: Uint8Array<ArrayBuffer>): Promise<RelayedResponse> {
  if (head.headers['content-encoding'] !== 'gzip') return { ...head, bytes: body }
  const stream = new Blob([body]).stream().pipeThrough(new DecompressionStream('gzip'))
  return { ...head, bytes: new Uint8Array(await new Response(stream).arrayBuffer()) }
}

/** Works where `crypto.randomUUID` doesn't: pages without HTTPS. */
const randomKey = () =>
  Array.from(crypto.getRandomValues(new Uint32Array(4)), (part) => part.toString(36)).join('-')
