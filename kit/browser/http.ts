import type { Http, HttpAnswer, HttpRequest } from '../phone'
import { pausePreloading } from '../preloading'
import { fetchStatus, type RelayedResponse, sendViaRelay } from '../relayClient'
import { uploadFile } from './upload'

/** Requests of the native pages. `relay` is where the process that serves the app takes them. */
export function relayedHttp(relay?: string): Http {
  return {
    send(request) {
      const abortion = new AbortController()
      const letGo = request.overtakes ? () => {} : pausePreloading()
      const answer = carry(request, abortion.signal, relay).finally(letGo)
      answer.catch(() => {}) // a caller that aborts need not wait for the answer
      return { answer, abort: () => abortion.abort() }
    },
    async changeStatus(url, key, age) {
      const status = await fetchStatus(url, key, age, relay)
      return typeof status === 'string' ? status : textIn(status)
    },
    upload: uploadFile,
  }
}

let lastTask: Promise<void> = Promise.resolve()

/** Screens ask for several things at once. To send them all in one task would cost a frame. */
function ownTask(): Promise<void> {
  const free = lastTask
  lastTask = free.then(() => new Promise((resolve) => setTimeout(resolve)))
  return free
}

async function carry(request: HttpRequest, signal: AbortSignal, relay?: string): Promise<HttpAnswer> {
  const { method, url, headers = {}, answerAs, key, isReadOnly, overtakes } = request
  if (isReadOnly) await ownTask()
  const answer = await sendViaRelay(
    { method, url, headers, body: encodeBody(request), key, isReadOnly, overtakes },
    signal,
    relay,
  )
  return answerAs === 'bytes' ? { ...answer, text: '', bytes: answer.bytes.slice().buffer } : textIn(answer)
}

const textIn = ({ bytes, ...answer }: RelayedResponse): HttpAnswer => ({
  ...answer,
  text: new TextDecoder().decode(bytes),
})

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
