import { packHead } from '../browser/relay'

/**
 * In place of `fetch` in a page: what it sends to a back end of the app arrives as it meant it, and so does the answer.
 * A failure is no answer. As the app's server does, it keeps what has become of each change.
 */
export function testFetch(answer: (request: Request) => Response | Promise<Response>) {
  const changes = new Map<string, Uint8Array<ArrayBuffer>>()

  return async (address: string, given: RequestInit = {}): Promise<Response> => {
    const options = { ...given, signal: undefined }
    if (!address.startsWith('/relay')) return answer(new Request(address, options))
    const { url, key, isStatusCheck, ...request } = JSON.parse(String(options.body))
    if (isStatusCheck) return new Response(changes.get(key) ?? packHead({ open: 'unknown' }).slice())
    if (key) {
      request.headers = { ...request.headers, 'idempotency-key': key }
      changes.set(key, packHead({ open: 'underWay' }).slice())
    }
    const calledOff = new Promise<never>((_, reject) =>
      given.signal?.addEventListener('abort', () => reject(new Error('called off'))),
    )
    const coming = Promise.resolve(answer(new Request(url, request))).then(pack)
    if (key)
      void coming.catch(() => packHead({ failed: 'lost' }).slice()).then((packed) => changes.set(key, packed))
    return new Response(await Promise.race([coming, calledOff]))
  }
}

async function pack(response: Response): Promise<Uint8Array<ArrayBuffer>> {
  const head = packHead({ status: response.status, headers: Object.fromEntries(response.headers) })
  return new Uint8Array(await new Blob([head.slice(), await response.arrayBuffer()]).arrayBuffer())
}
