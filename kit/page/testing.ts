import { packHead } from '../browser/relay'

/**
 * In place of `fetch` in a page: what it sends to a back end of the app arrives as it meant it, and so does the answer.
 * A failure is no answer.
 */
export const testFetch =
  (answer: (request: Request) => Response | Promise<Response>) =>
  async (address: string, given: RequestInit = {}): Promise<Response> => {
    const options = { ...given, signal: undefined }
    if (address !== '/relay') return answer(new Request(address, options))
    const { url, key, isAgain, ...request } = JSON.parse(String(options.body))
    if (isAgain) return new Response(new Blob([packHead({ failed: 'lost' }).slice()]))
    if (key) request.headers = { ...request.headers, 'idempotency-key': key }
    const calledOff = new Promise<never>((_, reject) =>
      given.signal?.addEventListener('abort', () => reject(new Error('called off'))),
    )
    const response = await Promise.race([answer(new Request(url, request)), calledOff])
    const head = packHead({ status: response.status, headers: Object.fromEntries(response.headers) })
    return new Response(new Blob([head.slice(), await response.arrayBuffer()]))
  }
