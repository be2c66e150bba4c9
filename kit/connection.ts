/**
 * How long, in ms, a connection may be silent before it is taken for dead. Each attempt allows more, since a line may just be
 * slow. The app's server sends the head of a response at once, however long a back end takes.
 */
const maxSilenceMs = [4000, 8000, 16_000]

/** Browsers keep up to six connections to a host, and six more for requests without credentials. */
const connectionsPerHost = 6
export const probeTimeoutMs = 1500

interface Options extends RequestInit {
  /** Reads the response, and calls `onData` whenever a part of it has come. */
  read?(response: Response, onData: () => void): Promise<unknown>
}

/**
 * Like `fetch`, for requests that change nothing. A connection that has fallen silent never fails by itself: the request
 * then goes out again over a new one.
 */
export async function fetchWithRetry(url: string, { signal, read, ...init }: Options): Promise<Response> {
  for (let attempt = 0; ; attempt++) {
    const end = new AbortController()
    const abort = () => end.abort(signal?.reason)
    if (signal?.aborted) abort()
    signal?.addEventListener('abort', abort, { once: true })

    let isSilent = false
    let timer: ReturnType<typeof setTimeout> | undefined
    const expectData = () => {
      clearTimeout(timer)
      timer = setTimeout(() => {
        isSilent = true
        end.abort()
      }, maxSilenceMs[attempt])
    }
    expectData()
    try {
      const response = await fetch(url, { ...init, signal: end.signal })
      await read?.(response, expectData)
      return response
    } catch (failure) {
      if (!isSilent || attempt === maxSilenceMs.length - 1) throw failure
      // Another request for the same file may wait for a dead connection, and the cache would wait for that one.
      if (init.method !== 'POST') init.cache = 'reload'
    } finally {
      clearTimeout(timer)
    }
    await closeSilentConnections()
  }
}

let closing: Promise<unknown> | undefined

/** The browser would use the other connections of a line that has fallen silent for the next requests. */
export const closeSilentConnections = (): Promise<unknown> =>
  (closing ??= Promise.allSettled(
    Array.from({ length: 2 * connectionsPerHost }, async (_, place) => {
      const end = new AbortController()
      const timer = setTimeout(() => end.abort(), probeTimeoutMs)
      const credentials = place % 2 ? 'omit' : 'same-origin'
      await fetch('/favicon.svg', { method: 'HEAD', cache: 'no-store', credentials, signal: end.signal })
      clearTimeout(timer)
    }),
  ).finally(() => (closing = undefined)))
