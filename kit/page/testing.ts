/*
 * Stands in for the app's server in page tests. Addresses outside `/relay` go straight to
 * `answer`; relayed ones are unpacked from the JSON body, answered and packed again as head plus
 * body. Requests with a key also leave their state in a map, which later status checks read.
 */
import { packHead } from '../browser/relay'

/**
 * Creates a `fetch` for pages that passes relayed requests to `answer`, unpacked. An error thrown there means no response.
 * Like the app's server, it keeps the outcome of each change.
 */
export function testFetch(answer: (request: Request) => Response | Promise<Response>) {
  const changes = new Map<string, Uint8Array<ArrayBuffer>>()

  return async (address: string, init: RequestInit = {}): Promise<Response> => {
    // The signal is left out here; an abort is played out by the race at the end instead.
    const options = { ...init, signal: undefined }
    if (!address.startsWith('/relay')) return answer(new Request(address, options))
    const { url, key, isStatusCheck, ...request } = JSON.parse(String(options.body))
    if (isStatusCheck) return new Response(changes.get(key) ?? packHead({ open: 'unknown' }).slice())
    if (key) {
      request.headers = { ...request.headers, 'idempotency-key': key }
      // Set before `answer` runs, so a status check in the meantime finds `underWay` rather than
      // `unknown`.
      changes.set(key, packHead({ open: 'underWay' }).slice())
    }
    const aborted = new Promise<never>((_, reject) =>
      init.signal?.addEventListener('abort', () => reject(new Error('aborted'))),
    )
    const response = Promise.resolve(answer(new Request(url, request))).then(pack)
    // Hangs on the response, not on the race: the outcome is kept even if the caller has aborted.
    if (key)
      void response
        .catch(() => packHead({ failed: 'lost' }).slice())
        .then((packed) => changes.set(key, packed))
    return new Response(await Promise.race([response, aborted]))
  }
}

async function pack(response: Response): Promise<Uint8Array<ArrayBuffer>> {
  const head = packHead({ status: response.status, headers: Object.fromEntries(response.headers) })
  return new Uint8Array(await new Blob([head.slice(), await response.arrayBuffer()]).arrayBuffer())
}
