/*
 * Sends requests through the app's relay and uploads straight to their address, handing back for
 * each a response and a way to abort it. Reads first queue for a task of their own; changes go out
 * at once. Requests that aren't urgent hold back preloading until they have settled.
 */
import type { FileUpload, Http, HttpRequest, HttpResponse, HttpTask } from '../phone'
import { pausePreloading } from '../preloading'
import { fetchChangeStatus, sendViaRelay, withText } from '../relayClient'
import { encodeBody } from './encodeBody'

export function relayedHttp(relayUrl?: string): Http {
  return {
    send(request) {
      const controller = new AbortController()
      const resumePreloading = request.isUrgent ? () => {} : pausePreloading()
      // Resumes after a failure or an abort too, or preloading would stay paused.
      const response = sendRequest(request, controller.signal, relayUrl).finally(resumePreloading)
      response.catch(() => {}) // a caller that aborts may ignore the rejection
      return { response, abort: () => controller.abort() }
    },
    changeStatus: (url, key, ageMs) => fetchChangeStatus(url, key, ageMs, relayUrl),
    upload: uploadFile,
  }
}

let latestTask: Promise<void> = Promise.resolve()

/** Screens send several requests at once. Sending them all in one task would drop a frame. */
function nextTask(): Promise<void> {
  // Each caller waits for the timer of the one before. Of three reads sent together, the first
  // goes on at once, the second after one timer, the third after two.
  const previousTask = latestTask
  latestTask = previousTask.then(() => new Promise((resolve) => setTimeout(resolve)))
  return previousTask
}

async function sendRequest(
  request: HttpRequest,
  signal: AbortSignal,
  relayUrl?: string,
): Promise<HttpResponse> {
  const { method, url, headers = {}, key, isReadOnly, isUrgent } = request
  if (isReadOnly) await nextTask()
  const response = await sendViaRelay(
    { method, url, headers, body: encodeBody(request), key, isReadOnly, isUrgent },
    signal,
    relayUrl,
  )
  return withText(response)
}

/** Uploads directly to the file server: the relay takes only small requests. */
function uploadFile({ url, headers = {}, fields = {}, file, progress }: FileUpload): HttpTask {
  // Unlike `fetch`, this reports the progress of an upload.
  const request = new XMLHttpRequest()
  const response = new Promise<HttpResponse>((resolve, reject) => {
    // Any status resolves, a 500 as well; only a lost connection or an abort rejects.
    request.onload = () => resolve({ status: request.status, headers: {}, text: request.responseText })
    request.onerror = request.onabort = () => reject(new Error('no response'))
  })
  response.catch(() => {}) // a caller that aborts may ignore the rejection
  // The total is 0 while the size is unknown, and then no progress is reported.
  request.upload.onprogress = ({ loaded, total }) => total && progress?.(loaded / total)

  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  form.append('file', file)
  // Headers can only be set once the request is open.
  request.open('POST', url)
  for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
  request.send(form)
  return { response, abort: () => request.abort() }
}
