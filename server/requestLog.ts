import { packHead } from '@kit/browser/relay'

/** How a change has ended, as the phone gets it. */
export type PackedResponse = Uint8Array

interface Entry {
  at: number
  coming: Promise<PackedResponse>
  /** Missing while the change is under way. */
  response?: PackedResponse
  id?: string
}

/** Memory that one entry takes besides its response. */
const minEntryBytes = 500

interface LogOptions {
  /** All phones use this process, so a key that it doesn't know was never sent. */
  isAlone: boolean
  lifetimeMs?: number
  maxBytes?: number
}

/**
 * The changes of all phones by their idempotency key. Each is sent to its back end at most once and carried to its end, even
 * if the phone is gone: browsers repeat a request by themselves when its connection breaks.
 */
export function createRequestLog({ isAlone, lifetimeMs = 60 * 60_000, maxBytes = 64 << 20 }: LogOptions) {
  /** The oldest ones first. */
  const entries = new Map<string, Entry>()
  /** The key of each request that was sent by a page of the version before, by its id. */
  const keys = new Map<string, string>()
  let bytes = 0
  /** Whatever was sent since then is known here. */
  let completeSince = performance.now()

  function add(key: string, coming: Promise<PackedResponse>, id?: string): Promise<PackedResponse> {
    const entry: Entry = { at: performance.now(), coming, id }
    entries.set(key, entry)
    if (id) keys.set(id, key)
    return coming.then((response) => {
      entry.response = response
      bytes += minEntryBytes + response.length
      removeOld()
      return response
    })
  }

  function removeOld(): void {
    for (const [key, { at, response, id }] of entries) {
      if (performance.now() - at < lifetimeMs && bytes <= maxBytes) return
      if (!response) continue
      completeSince = Math.max(completeSince, at)
      entries.delete(key)
      if (id) keys.delete(id)
      bytes -= minEntryBytes + response.length
    }
  }

  return {
    submit: (key: string, send: () => Promise<PackedResponse>, id?: string): Promise<PackedResponse> =>
      entries.get(key)?.coming ?? add(key, send(), id),

    /** `age`: how long ago, in ms, the phone gave the request up. One that hasn't come by then is never sent any more. */
    status(key: string, age = Infinity): PackedResponse {
      const entry = entries.get(keys.get(key) ?? key)
      if (entry) return entry.response ?? packHead({ open: 'underWay' })
      if (!isAlone || performance.now() - age < completeSince) return packHead({ open: 'unknown' })
      const notSent = packHead({ status: 0, headers: {} })
      void add(key, Promise.resolve(notSent))
      return notSent
    },

    /** Settles once nothing is under way any more. */
    settled: async (): Promise<void> =>
      void (await Promise.all([...entries.values()].map(({ coming }) => coming))),
  }
}
