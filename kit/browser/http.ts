import type { Http, HttpAnswer, HttpRequest } from '../phone'
import { pausePreloading } from '../preloading'
import { fetchStatus, type RelayedResponse, sendViaRelay } from '../relayClient'
import { uploadFile } from './upload'

/** Sends requests through the app's server, which takes them at `relay`. */
export function relayedHttp(relay?: string): Http {
  return {
    send(request) {
      const controller = new AbortController()
      const resumePreloading = request.overtakes ? () => {} : pausePreloading()
      const answer = sendRequest(request, controller.signal, relay).finally(resumePreloading)
      answer.catch(() => {}) // a caller that aborts may ignore the rejection
      return { answer, abort: () => controller.abort() }
    },
    async changeStatus(url, key, age) {
      const status = await fetchStatus(url, key, age, relay)
      return typeof status === 'string' ? status : withText(status)
    },
    upload: uploadFile,
  }
}

let latestTask: Promise<void> = Promise.resolve()

/** Screens send several requests at once. Sending them all in one task would drop a frame. */
function nextTask(): Promise<void> {
  const previousTask = latestTask
  latestTask = previousTask.then(() => new Promise((resolve) => setTimeout(resolve)))
  return previousTask
}

async function sendRequest(request: HttpRequest, signal: AbortSignal, relay?: string): Promise<HttpAnswer> {
  const { method, url, headers = {}, answerAs, key, isReadOnly, overtakes } = request
  if (isReadOnly) await nextTask()
  const answer = await sendViaRelay(
    { method, url, headers, body: encodeBody(request), key, isReadOnly, overtakes },
    signal,
    relay,
  )
  return answerAs === 'bytes' ? { ...answer, text: '', bytes: answer.bytes.slice().buffer } : withText(answer)
}

const withText = ({ bytes, ...answer }: RelayedResponse): HttpAnswer => ({
  ...answer,
  text: new TextDecoder().decode(bytes),
})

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
