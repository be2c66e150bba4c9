/**
 * A connection that stays silent this long counts as dead. Each attempt allows more, since the network may just be slow. The
 * app's server sends the head of a response at once, however long a back end takes.
 */
const maxSilenceMs = [4000, 8000, 16_000]

/** Browsers open up to six connections per host, and six more for requests without credentials. */
const connectionsPerHost = 6
export const probeTimeoutMs = 1500

interface Options extends RequestInit {
  /** Reads the response and calls `onData` whenever a part of it has arrived. */
  read?(response: Response, onData: () => void): Promise<unknown>
}

/**
 * Like `fetch`, for requests that change nothing. A silent connection never fails by itself, so the request is repeated on a
 * new one.
 */
export async function fetchWithRetry(url: string, { signal, read, ...init }: Options): Promise<Response> {
  for (let attempt = 0; ; attempt++) {
    const controller = new AbortController()
    const abort = () => controller.abort(signal?.reason)
    if (signal?.aborted) abort()
    signal?.addEventListener('abort', abort, { once: true })

    let isSilent = false
    let timer: ReturnType<typeof setTimeout> | undefined
    const expectData = () => {
      clearTimeout(timer)
      timer = setTimeout(() => {
        isSilent = true
        controller.abort()
      }, maxSilenceMs[attempt])
    }
    expectData()
    try {
      const response = await fetch(url, { ...init, signal: controller.signal })
      await read?.(response, expectData)
      return response
    } catch (failure) {
      if (!isSilent || attempt === maxSilenceMs.length - 1) throw failure
      // The cache would wait for another request for the same file, which may hang on a dead connection.
      if (init.method !== 'POST') init.cache = 'reload'
    } finally {
      clearTimeout(timer)
    }
    await closeSilentConnections()
  }
}

let closingConnections: Promise<unknown> | undefined

/** Makes the browser drop connections that have fallen silent: it would use them for the next requests. */
export const closeSilentConnections = (): Promise<unknown> =>
  (closingConnections ??= Promise.allSettled(
    Array.from({ length: 2 * connectionsPerHost }, async (_, index) => {
      const controller = new AbortController()
      const timer = setTimeout(() => controller.abort(), probeTimeoutMs)
      const credentials = index % 2 ? 'omit' : 'same-origin'
      await fetch('/favicon.svg', {
        method: 'HEAD',
        cache: 'no-store',
        credentials,
        signal: controller.signal,
      })
      clearTimeout(timer)
    }),
  ).finally(() => (closingConnections = undefined)))
