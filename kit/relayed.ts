import { unpackHead, type RelayedAnswer, type RelayedRequest } from './browser/relay'

/** Where the process that serves the app takes requests to its back ends. */
const relay = '/relay'

/** What changes nothing may be asked for twice. */
const reads = /^(get|head)$/i

export interface Answered extends RelayedAnswer {
  bytes: Uint8Array<ArrayBuffer>
}

/**
 * Sends a request to a back end of the app. No answer, and half an answer, reject.
 *
 * Browsers keep few connections to one host, and a silent back end soon holds them all. Requests with credentials have
 * others than those without: that is how one `overtakes`, though there are none to send.
 */
export async function relayed(
  { method, url, headers, body, key, overtakes }: RelayedRequest & { overtakes?: boolean },
  signal?: AbortSignal,
  at = relay,
): Promise<Answered> {
  const request: RelayedRequest = {
    method,
    url,
    headers,
    body,
    id: reads.test(method) ? undefined : requestId(),
    key,
    unpacks: 'DecompressionStream' in globalThis,
  }
  const response = await fetch(at, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(request),
    credentials: overtakes ? 'same-origin' : 'omit',
    signal,
  })
  if (!response.ok) throw new Error(`no answer: ${await response.text()}`)
  const answer = unpackHead(await response.arrayBuffer())
  if ('failed' in answer.head) throw new Error(`no answer: ${answer.head.failed}`)
  const isPacked = answer.head.headers['content-encoding'] === 'gzip'
  return { ...answer.head, bytes: isPacked ? await unpacked(answer.body) : answer.body }
}

/** A name that nothing else has. */
const requestId = () =>
  Array.from(crypto.getRandomValues(new Uint32Array(4)), (part) => part.toString(36)).join('-')

async function unpacked(body: Uint8Array<ArrayBuffer>): Promise<Uint8Array<ArrayBuffer>> {
  const stream = new Blob([body]).stream().pipeThrough(new DecompressionStream('gzip'))
  return new Uint8Array(await new Response(stream).arrayBuffer())
}
