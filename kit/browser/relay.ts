/**
 * A page may neither set `Cookie` and `user-agent` nor read `Set-Cookie`, so its requests travel as data to the
 * process that serves the app. This is what the two say to each other.
 *
 * Browsers send a request again by themselves when its connection ends before the headers of the answer have come, and an
 * order would be placed twice. So the relay sends its headers before it asks the back end, and what that has said, its
 * headers included, follows in the body.
 */
export interface RelayedRequest {
  method: string
  url: string
  headers: Record<string, string>
  body?: string
  /** The idempotency key of a change. What only reads has none. */
  key?: string
  /** Sends nothing: asks what has become of the change with this key. */
  isStatusCheck?: boolean
  /** How long ago, in ms, that one was sent; missing while it may still be on its way to the server. */
  age?: number
  /** Can the page unpack a body that is packed with gzip? */
  unpacks?: boolean
}

export interface RelayedAnswer {
  /** 0: it has never come to the process that serves the app, and isn't sent any more. */
  status: number
  headers: Record<string, string>
}

/** The back end hasn't answered. What was asked for may be done all the same. */
interface RelayedFailure {
  failed: string
}

/** The relay can't say yet what has become of it. `unknown`: another process may know it, or it has never come. */
interface RelayedOpen {
  open: 'underWay' | 'unknown'
}

type RelayedHead = RelayedAnswer | RelayedFailure | RelayedOpen

/** The head of an answer, and where its own body begins behind it: four bytes tell the length of the head. */
export function packHead(head: RelayedHead): Uint8Array {
  const text = new TextEncoder().encode(JSON.stringify(head))
  const packed = new Uint8Array(4 + text.length)
  new DataView(packed.buffer).setUint32(0, text.length)
  packed.set(text, 4)
  return packed
}

export function unpackHead(answer: ArrayBuffer): {
  head: RelayedHead
  body: Uint8Array<ArrayBuffer>
} {
  const end = 4 + new DataView(answer).getUint32(0)
  const text = new TextDecoder().decode(new Uint8Array(answer, 4, end - 4))
  return { head: JSON.parse(text) as RelayedHead, body: new Uint8Array(answer, end) }
}
