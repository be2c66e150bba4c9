import { phone, type HttpAnswer, type HttpRequest } from '@kit'
import { parseJson } from '@common/records/json'

/** Shown to the user as they stand, whatever the language. */
const noConnection = '網路異常，請稍後重試'
const noAnswer = 'Request Timeout'

/** The answer, of any status. Without one in time the request is given up; the error says why. */
export async function answerWithin(
  milliseconds: number,
  request: HttpRequest,
  signal?: AbortSignal,
): Promise<HttpAnswer> {
  const task = phone.http.send(request)
  signal?.addEventListener('abort', task.abort, { once: true })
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

/** Carries a request of either back end. Only an answer of status 200 to 299 is one; its body may be any text. */
export async function adapter(
  request: HttpRequest,
  signal?: AbortSignal,
): Promise<{ data: unknown; headers: HttpAnswer['headers'] }> {
  const { status, text, headers } = await answerWithin(30_000, request, signal)
  if (status < 200 || status > 299) throw new Error(`Request failed with status code ${status}`)
  return { data: parseJson(text) ?? text, headers }
}
