import { isIPv6 } from 'node:net'
import { packHead, unpackHead } from '@kit/browser/relay'

/** How a change has ended, as the phone gets it. */
export type PackedResponse = Uint8Array

interface Entry {
  at: number
  caller: string
  coming: Promise<PackedResponse>
  /** Missing while the change is under way. */
  response?: PackedResponse
}

/** Memory that one entry takes besides its response. */
const minEntryBytes = 500

const notSent = packHead({ status: 0, headers: {} })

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
  const bytesOf = new Map<string, number>()
  let bytes = 0
  /** Whatever was sent since then is known here. */
  let completeSince = performance.now()

  function count(caller: string, more: number): void {
    bytes += more
    const all = (bytesOf.get(caller) ?? 0) + more
    if (all) bytesOf.set(caller, all)
    else bytesOf.delete(caller)
  }

  function add(key: string, coming: Promise<PackedResponse>, address: string): void {
    const caller = networkOf(address)
    const entry: Entry = { at: performance.now(), caller, coming }
    entries.set(key, entry)
    void coming.then((response) => {
      entry.response = response
      count(caller, minEntryBytes + response.length)
      removeOld()
    })
  }

  function remove(key: string, { at, caller, response }: Entry): void {
    if (!response) return
    if (response !== notSent) completeSince = Math.max(completeSince, at)
    entries.delete(key)
    count(caller, -minEntryBytes - response.length)
  }

  /** Where there is no room left, the caller who takes the most of it makes it. */
  function removeOld(): void {
    for (const [key, entry] of entries) {
      if (performance.now() - entry.at < lifetimeMs) break
      remove(key, entry)
    }
    if (bytes <= maxBytes) return
    const [largest] = [...bytesOf].reduce((one, other) => (other[1] > one[1] ? other : one))
    for (const [key, entry] of entries) {
      if (bytes <= maxBytes * 0.9) return
      if (entry.caller === largest) remove(key, entry)
    }
  }

  return {
    /** Sends a new change, and waits for one that has come before. */
    submit(key: string, send: () => Promise<PackedResponse>, caller = ''): Promise<PackedResponse> {
      const known = entries.get(key)
      if (known) return known.coming
      const response = send()
      add(key, response.then(withoutHeaders), caller)
      return response
    },

    /** `age`: how long ago, in ms, the phone has sent the request. One that hasn't come by then is never sent any more. */
    status(key: string, age = Infinity, caller = ''): PackedResponse {
      const entry = entries.get(key)
      if (entry) return entry.response ?? packHead({ open: 'underWay' })
      if (!isAlone || performance.now() - age < completeSince) return packHead({ open: 'unknown' })
      add(key, Promise.resolve(notSent), caller)
      return notSent
    },

    /** Settles once nothing is under way any more. */
    settled: async (): Promise<void> =>
      void (await Promise.all([...entries.values()].map(({ coming }) => coming))),
  }
}

/** Keys lie open on phones, so none may lead to the session in a header. The other headers are old by then. */
function withoutHeaders(response: PackedResponse): PackedResponse {
  const { head, body } = unpackHead(new Uint8Array(response).buffer)
  if (!('status' in head)) return response
  const encoding = head.headers['content-encoding']
  const headers: Record<string, string> = encoding ? { 'content-encoding': encoding } : {}
  // Small buffers are slices of a shared block of 8 KB, and each one that is kept would keep its whole block.
  return new Uint8Array(Buffer.concat([packHead({ status: head.status, headers }), body]))
}

/** A caller with one address of version 6 has all that share its first half. */
function networkOf(address: string): string {
  if (!isIPv6(address)) return address
  const [start = [], end = []] = address.split('::').map((part) => (part ? part.split(':') : []))
  const zeros = Array<string>(8 - start.length - end.length).fill('0')
  return [...start, ...zeros, ...end].slice(0, 4).join(':')
}
