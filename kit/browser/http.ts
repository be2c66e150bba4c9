import type { Http, HttpAnswer, HttpRequest } from '../phone'
import { uploadFile } from './upload'
import { unpackHead, type RelayedRequest } from './relay'

export function relayedHttp(relay: string): Http {
  return {
    send(request) {
      const abortion = new AbortController()
      const answer = carry(relay, request, abortion.signal)
      answer.catch(() => {}) // whoever aborts need not wait for the answer
      return { answer, abort: () => abortion.abort() }
    },
    upload: uploadFile,
  }
}

/** What changes nothing may be asked for twice. */
const reads = /^(get|head)$/i

async function carry(relay: string, request: HttpRequest, signal: AbortSignal): Promise<HttpAnswer> {
  const { method, url, headers = {} } = request
  const relayed: RelayedRequest = {
    method,
    url,
    headers,
    body: encodeBody(request),
    id: reads.test(method) ? undefined : requestId(),
    unpacks: 'DecompressionStream' in globalThis,
  }
  const response = await fetch(relay, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(relayed),
    credentials: 'omit',
    signal,
  })
  if (!response.ok) throw new Error(`no answer: ${await response.text()}`)
  const { head, body } = unpackHead(await response.arrayBuffer())
  if ('failed' in head) throw new Error(`no answer: ${head.failed}`)
  const bytes = head.headers['content-encoding'] === 'gzip' ? await unpacked(body) : body
  return request.answerAs === 'bytes'
    ? { ...head, text: '', bytes: bytes.slice().buffer }
    : { ...head, text: new TextDecoder().decode(bytes) }
}

const requestId = () =>
  Array.from(crypto.getRandomValues(new Uint32Array(4)), (part) => part.toString(36)).join('-')

async function unpacked(body: Uint8Array<ArrayBuffer>): Promise<Uint8Array<ArrayBuffer>> {
  const stream = new Blob([body]).stream().pipeThrough(new DecompressionStream('gzip'))
  return new Uint8Array(await new Response(stream).arrayBuffer())
}

/** The body as its `Content-Type` wants it. */
export function encodeBody({
  body,
  headers = {},
}: Pick<HttpRequest, 'body' | 'headers'>): string | undefined {
  if (body === undefined || typeof body === 'string') return body || undefined
  const type = Object.entries(headers).find(([name]) => name.toLowerCase() === 'content-type')?.[1]
  if (!type?.startsWith('application/x-www-form-urlencoded')) return JSON.stringify(body)
  return Object.entries(body)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(formValue(value))}`)
    .join('&')
}

function formValue(value: unknown): string {
  if (value === null) return ''
  return typeof value === 'object' ? JSON.stringify(value) : String(value)
}
