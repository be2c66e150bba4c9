/**
 * The app's server forwards the requests of pages, which can't set `Cookie` and `user-agent` or read `Set-Cookie`. Open pages
 * may be older than the server, so fields keep their names.
 *
 * Browsers repeat a request whose connection ends before the response headers arrive, which would place an order twice. So the
 * relay sends its own headers first; those of the back end follow in the body.
 */
export interface RelayedRequest {
  method: string
  url: string
  headers: Record<string, string>
  body?: string
  /** The idempotency key of a change. Reads have none. */
  key?: string
  /** Asks for the outcome of the change with this key, without sending it. */
  isStatusCheck?: boolean
  /** How many ms ago that change was sent; missing while it may still be in transit to the server. */
  age?: number
  /** Can the page decompress gzip? */
  unpacks?: boolean
}

export interface RelayedResponseHead {
  /** 0: the request never reached the back end, and never will. */
  status: number
  headers: Record<string, string>
}

/** The back end hasn't responded, but may have carried out the request. */
interface RelayedFailure {
  failed: string
}

/** The outcome is open. `unknown`: the request never arrived, or another process received it. */
interface RelayedPending {
  open: 'underWay' | 'unknown'
}

type RelayedHead = RelayedResponseHead | RelayedFailure | RelayedPending

/** The first four bytes are the length of the head. */
export function packHead(head: RelayedHead): Uint8Array {
  const text = new TextEncoder().encode(JSON.stringify(head))
  const packed = new Uint8Array(4 + text.length)
  new DataView(packed.buffer).setUint32(0, text.length)
  packed.set(text, 4)
  return packed
}

export function unpackHead(response: ArrayBuffer): {
  head: RelayedHead
  body: Uint8Array<ArrayBuffer>
} {
  const end = 4 + new DataView(response).getUint32(0)
  const text = new TextDecoder().decode(new Uint8Array(response, 4, end - 4))
  return { head: JSON.parse(text) as RelayedHead, body: new Uint8Array(response, end) }
}
