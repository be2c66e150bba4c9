import type { Http, HttpAnswer, HttpRequest } from '../phone'
import { uploadFile } from './upload'
import { relayHeader, unpackAnswer, type RelayedRequest } from './relay'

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

async function carry(relay: string, request: HttpRequest, signal: AbortSignal): Promise<HttpAnswer> {
  const { method, url, headers = {} } = request
  const relayed: RelayedRequest = { method, url, headers, body: encodeBody(request) }
  const response = await fetch(relay, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(relayed),
    credentials: 'omit',
    signal,
  })
  const packed = response.headers.get(relayHeader)
  if (!packed) throw new Error(`no answer: ${await response.text()}`)
  const answer = unpackAnswer(packed)
  return request.answerAs === 'bytes'
    ? { ...answer, text: '', bytes: await response.arrayBuffer() }
    : { ...answer, text: await response.text() }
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
