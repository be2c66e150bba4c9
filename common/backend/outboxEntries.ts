import { cmac } from '@noble/ciphers/aes.js'
import { uuid } from '../records/ids'
import { exchangeNow } from '../time/exchangeTime'
import type { Endpoint } from './endpoint'

/** A change whose outcome the user hasn't read on its form. Stored on the phone, so the names stay. */
export interface OutboxEntry {
  /** Idempotency key. */
  key: string
  /** Recognises the same change without storing its fields. */
  digest: string
  at: number
  /** The id of the member. */
  sender: string
  path: string
  /** Repeating it is harmless: the exchange refuses a second one. */
  isSingle?: true
  /** When a notice showed its success. */
  toldAt?: number
  /** Its outcome will never be known. */
  isLost?: true
}

export interface StoredEntries {
  get(): readonly OutboxEntry[] | undefined
  set(entries: readonly OutboxEntry[]): void
}

export interface SentChange {
  endpoint: Pick<Endpoint, 'tracking'>
  /** With its fields filled in. */
  path: string
  sender: string
  fingerprint: unknown
}

/** The server forgets outcomes after an hour. */
export const outcomeLifetimeMs = 55 * 60_000
/** For this long, sending the same again needs the user's confirmation. */
const confirmRepeatMs = { told: 60_000, lost: 10 * 60_000 }

/** Verification codes differ between two attempts at the same change. */
const verificationFields = new Set(
  'code codes emailCode mobileCode phoneCode googleCode verificationCode verifyCode sendType verifyType'.split(
    ' ',
  ),
)

export const isRecent = (time: number, maxAgeMs: number) => Math.abs(exchangeNow() - time) < maxAgeMs

const isValid = ({ at, toldAt, isLost }: OutboxEntry) =>
  toldAt
    ? isRecent(toldAt, confirmRepeatMs.told)
    : isRecent(at, isLost ? confirmRepeatMs.lost : outcomeLifetimeMs)

export function createOutboxEntries(stored: StoredEntries) {
  /**
   * Entries that must not be stored: a password could be guessed from its digest, and the response to a guest's login could
   * be fetched with its key.
   */
  const unstored = new Map<string, OutboxEntry>()

  const all = () => [...(stored.get() ?? []), ...unstored.values()].filter(isValid)
  const store = (next: readonly OutboxEntry[]) => stored.set(next.filter(({ key }) => !unstored.has(key)))

  return {
    all,
    isStored: (key: string): boolean => !unstored.has(key),

    add(change: SentChange): OutboxEntry {
      const { endpoint, path, sender } = change
      const key = uuid()
      const entry = {
        key,
        digest: createDigest(change, key),
        at: exchangeNow(),
        sender,
        path,
        isSingle: isSingle(endpoint) || undefined,
      }
      if (endpoint.tracking && endpoint.tracking !== 'secret' && sender) store([...all(), entry])
      else unstored.set(key, entry)
      return entry
    },

    update(key: string, changes: Partial<OutboxEntry>): void {
      store(all().map((entry) => (entry.key === key ? { ...entry, ...changes } : entry)))
    },

    remove(key: string): void {
      if (!unstored.delete(key)) store(all().filter((entry) => entry.key !== key))
    },

    /** An edit only equals the latest one: A, B, A are three edits. */
    findSame(change: SentChange): OutboxEntry | undefined {
      const { endpoint, path, sender } = change
      const earlier = all().filter((entry) => entry.path === path && entry.sender === sender)
      return (endpoint.tracking === 'lastWins' ? earlier.slice(-1) : earlier).find(
        ({ key, digest }) => digest === createDigest(change, key),
      )
    },
  }
}

const isSingle = ({ tracking }: Pick<Endpoint, 'tracking'>): boolean =>
  tracking !== undefined && tracking !== 'repeatable'

/** Keyed with the random id of the entry, so equal changes can't be recognised from outside. */
function createDigest({ endpoint, sender, path, fingerprint }: SentChange, key: string): string {
  const text = JSON.stringify([sender, [path, fingerprint]], (name, value) =>
    endpoint.tracking && verificationFields.has(name) ? undefined : value,
  )
  const keyBytes = Uint8Array.from(key.replaceAll('-', '').match(/../g) ?? [], (pair) => parseInt(pair, 16))
  return btoa(String.fromCharCode(...cmac(new TextEncoder().encode(text), keyBytes)))
}
