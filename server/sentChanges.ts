import { isIPv6 } from 'node:net'
import { packHead, unpackHead } from '@kit/browser/relay'

/** The packed outcome of a change, as sent to the phone. */
export type PackedResponse = Uint8Array

interface Entry {
  at: number
  network: string
  outcome: Promise<PackedResponse>
  /** Missing while the change is pending. */
  response?: PackedResponse
}

/** The memory of an entry without its response. */
const minEntryBytes = 500

const notSent = packHead({ status: 0, headers: {} })

interface SentChangesOptions {
  /** All phones use this process, so an unknown key was never sent. */
  isOnlyProcess: boolean
  lifetimeMs?: number
  maxBytes?: number
}

/**
 * Stores the outcome of all phones' changes by idempotency key. Each is sent to its back end at most once, although browsers
 * repeat a request when its connection breaks, and is completed even if the phone disconnects.
 */
export function createSentChanges({
  isOnlyProcess,
  lifetimeMs = 60 * 60_000,
  maxBytes = 64 << 20,
}: SentChangesOptions) {
  /** Oldest first. */
  const entries = new Map<string, Entry>()
  const bytesByNetwork = new Map<string, number>()
  let bytes = 0
  /** All changes received since then are still stored. */
  let completeSince = performance.now()

  function addBytes(network: string, more: number): void {
    bytes += more
    const total = (bytesByNetwork.get(network) ?? 0) + more
    if (total) bytesByNetwork.set(network, total)
    else bytesByNetwork.delete(network)
  }

  function add(key: string, outcome: Promise<PackedResponse>, address: string): void {
    const network = findNetwork(address)
    const entry: Entry = { at: performance.now(), network, outcome }
    entries.set(key, entry)
    void outcome.then((response) => {
      entry.response = response
      addBytes(network, minEntryBytes + response.length)
      removeOldEntries()
    })
  }

  function remove(key: string, { at, network, response }: Entry): void {
    if (!response) return
    if (response !== notSent) completeSince = Math.max(completeSince, at)
    entries.delete(key)
    addBytes(network, -minEntryBytes - response.length)
  }

  /** Removes expired entries and, when the memory is full, those of the network that uses the most. */
  function removeOldEntries(): void {
    for (const [key, entry] of entries) {
      if (performance.now() - entry.at < lifetimeMs) break
      remove(key, entry)
    }
    if (bytes <= maxBytes) return
    const [largest] = [...bytesByNetwork].reduce((one, other) => (other[1] > one[1] ? other : one))
    for (const [key, entry] of entries) {
      if (bytes <= maxBytes * 0.9) return
      if (entry.network === largest) remove(key, entry)
    }
  }

  return {
    /** Sends a new change, or returns the response of the same earlier one. */
    submit(key: string, send: () => Promise<PackedResponse>, address = ''): Promise<PackedResponse> {
      const existing = entries.get(key)
      if (existing) return existing.outcome
      const response = send()
      add(key, response.then(withoutHeaders), address)
      return response
    },

    /**
     * Returns the outcome of a change that the phone sent `age` ms ago. If it hasn't arrived yet, it is marked as not sent and
     * never sent later.
     */
    status(key: string, age = Infinity, address = ''): PackedResponse {
      const entry = entries.get(key)
      if (entry) return entry.response ?? packHead({ open: 'underWay' })
      if (!isOnlyProcess || performance.now() - age < completeSince) return packHead({ open: 'unknown' })
      add(key, Promise.resolve(notSent), address)
      return notSent
    },

    /** Resolves once no change is pending. */
    settled: async (): Promise<void> =>
      void (await Promise.all([...entries.values()].map(({ outcome }) => outcome))),
  }
}

/** Phones store keys unencrypted, so a key must not lead to a session in a header. The other headers are outdated by then. */
function withoutHeaders(response: PackedResponse): PackedResponse {
  const { head, body } = unpackHead(new Uint8Array(response).buffer)
  if (!('status' in head)) return response
  const encoding = head.headers['content-encoding']
  const headers: Record<string, string> = encoding ? { 'content-encoding': encoding } : {}
  // Copied, because a small buffer is a slice of a shared 8 KB block, all of which would stay in memory.
  return new Uint8Array(Buffer.concat([packHead({ status: head.status, headers }), body]))
}

/** The owner of an IPv6 address usually has all addresses with the same first half, so they count as one network. */
function findNetwork(address: string): string {
  if (!isIPv6(address)) return address
  const [start = [], end = []] = address.split('::').map((part) => (part ? part.split(':') : []))
  const zeros = Array<string>(8 - start.length - end.length).fill('0')
  return [...start, ...zeros, ...end].slice(0, 4).join(':')
}
