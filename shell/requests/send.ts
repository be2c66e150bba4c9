import type { ClientOptions } from '@common/backend/client'
import { phone, type HttpAnswer, type HttpRequest } from '@kit'

/** Shown to the user as they stand, whatever the language. */
const noConnection = '網路異常，請稍後重試'
const noAnswer = 'Request Timeout'

/** The answer, of any status. Without one in time the request is given up; the error says why. */
export async function requestWithTimeout(milliseconds: number, request: HttpRequest): Promise<HttpAnswer> {
  const task = phone.http.send(request)
  let timer: ReturnType<typeof setTimeout> | undefined
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new Error(noAnswer))
      task.abort()
    }, milliseconds)
  })
  const answer = task.answer.catch(() => Promise.reject(new Error(noConnection)))
  return Promise.race([answer, late]).finally(() => clearTimeout(timer))
}

/** Takes requests of the app to a back end the way of the phone. */
export const sendRequest: ClientOptions['send'] = async (
  { method, url, headers, type, body, key, isReadOnly },
  signal,
) => {
  const task = phone.http.send({
    method,
    url,
    key,
    isReadOnly,
    headers: { 'Content-Type': type, ...headers },
    // A list is a body of its own, to which nothing can be added.
    body: Array.isArray(body) ? JSON.stringify(body) : (body as HttpRequest['body']),
  })
  signal.addEventListener('abort', task.abort, { once: true })
  return task.answer.catch(() => Promise.reject(new Error(noConnection)))
}
