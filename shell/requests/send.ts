import type { ClientOptions } from '@common/backend/client'
import { withTimeout } from '@common/time/delays'
import { phone, type HttpResponse, type HttpRequest } from '@kit'

/** Shown as it is, in every language. */
const connectionErrorText = '網路異常，請稍後重試'

/** Resolves with a response of any status. */
export async function requestWithTimeout(timeoutMs: number, request: HttpRequest): Promise<HttpResponse> {
  const task = phone.http.send(request)
  const response = await withTimeout(timeoutMs, task.response)
  if (response) return response
  task.abort()
  throw new Error('no response in time')
}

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
    // Nothing can be added to a list, so it is sent as text.
    body: Array.isArray(body) ? JSON.stringify(body) : (body as HttpRequest['body']),
  })
  signal.addEventListener('abort', task.abort, { once: true })
  return task.response.catch(() => Promise.reject(new Error(connectionErrorText)))
}
