import { monotonicNow } from '../time/monotonicNow'

export interface LineOptions {
  /** Of the line in use, without a trailing "/". */
  address(): string
  onReconnect?(listener: () => void): () => void
  /** Called when a request gets no response. Resolves once the lines have been checked. */
  findOtherLine?(): Promise<unknown>
}

/** After a line switch, requests on the old line get this long to finish; longer if it has answered others meanwhile. */
const oldLineGraceMs = { silent: 200, alive: 3000 }
/** A request without a response for this long starts a check of the lines. */
const silenceLimitMs = 3000
/** A response is shared only among callers who ask within this time. */
const shareWindowMs = 2000
/** After this time a failed read isn't retried on another line. */
const retryWindowMs = 30_000

let changeCount = 0

/** Call it when data has changed at the back end. Reads that are already under way aren't shared with later callers. */
export const invalidateReads = (): void => void changeCount++

/** Shares each read among callers who ask for the same at the same time, and retries it when the line changes. */
export function createReadRequests({
  address,
  onReconnect = () => () => {},
  findOtherLine = async () => {},
}: LineOptions) {
  const pending = new Map<string, { response: Promise<unknown>; startedAt: number; changeCount: number }>()
  const lastResponseAt = new Map<string, number>()

  function checkLineWhenSilent<Response>(request: Promise<Response>): Promise<Response> {
    const timer = setTimeout(() => void findOtherLine(), silenceLimitMs)
    return request.finally(() => clearTimeout(timer))
  }

  async function fetchFromAnyLine<Response>(
    send: (signal: AbortSignal) => Promise<Response>,
  ): Promise<Response> {
    const startedAt = monotonicNow()
    for (;;) {
      const sentAt = monotonicNow()
      const line = address()
      const end = new AbortController()
      let hasReconnected = false
      const stopListening = onReconnect(() => {
        hasReconnected = true
        const isAlive = (lastResponseAt.get(line) ?? 0) > sentAt
        const abortAt = sentAt + oldLineGraceMs[isAlive ? 'alive' : 'silent']
        setTimeout(() => end.abort(), Math.max(0, abortAt - monotonicNow()))
      })
      try {
        const response = await checkLineWhenSilent(send(end.signal))
        lastResponseAt.set(line, monotonicNow())
        return response
      } catch (failure) {
        if (!hasReconnected) await findOtherLine()
        const canRetry = hasReconnected || address() !== line
        if (!canRetry || monotonicNow() - startedAt > retryWindowMs) throw failure
      } finally {
        stopListening()
      }
    }
  }

  return {
    /** `identity`: all that the response depends on. */
    fetch<Response>(identity: unknown, send: (signal: AbortSignal) => Promise<Response>): Promise<Response> {
      const id = JSON.stringify(identity)
      const same = pending.get(id)
      if (same?.changeCount === changeCount && monotonicNow() - same.startedAt < shareWindowMs)
        return same.response as Promise<Response>
      const response = fetchFromAnyLine(send)
      pending.set(id, { response, startedAt: monotonicNow(), changeCount })
      const remove = () => void (pending.get(id)?.response === response && pending.delete(id))
      response.then(remove, remove)
      return response
    },

    /** Reads that were sent before a change, or during it, may show the state before. */
    async trackChange<Response>(change: Promise<Response>): Promise<Response> {
      invalidateReads()
      return checkLineWhenSilent(change).finally(invalidateReads)
    },
  }
}
