import { cmac } from '@noble/ciphers/aes.js'
import { uuid } from '../records/ids'

/** Something that was sent and has got no answer yet. What it was can't be read off its digest. */
export interface SentOrder {
  key: string
  digest: string
  at: number
  /** The member who has sent it. */
  sender: string
  /** When the member was told, at a start of the app, that it has happened. */
  toldAt?: number
}

/** After so long, in ms, the exchange has done what it was asked for, or never will: what it shows now is the outcome. */
const memory = 10 * 60_000
/** So long, in ms, a member may have missed that he was told, since he was about to send it again. */
const surprise = 60_000

/** They only prove who asks: with fresh ones it is still the same order. */
const proofs = new Set('code emailCode mobileCode phoneCode googleCode verificationCode sendType'.split(' '))

/**
 * The orders of this phone whose outcome nobody knows yet. They belong to the member, not to a form: as long as one is open,
 * the same thing sent again is the same order, from whichever form, and after a start of the app.
 */
export function sentOrders(kept: {
  get(): readonly SentOrder[] | undefined
  set(orders: readonly SentOrder[]): void
}) {
  const isRecent = (time: number, limit: number) => Math.abs(Date.now() - time) < limit
  const open = () =>
    (kept.get() ?? []).filter(
      ({ at, toldAt }) => isRecent(at, memory) && (toldAt === undefined || isRecent(toldAt, surprise)),
    )
  /** Since the app was started. Their callers wait for them. */
  const awaited = new Set<string>()

  return {
    /** The name under which it is sent: that of an open order if it is the same, and then it is sent `again`. */
    keyFor(wish: unknown, sender = ''): { key: string; isAgain: boolean } {
      const text = JSON.stringify([sender, wish], (name, value) => (proofs.has(name) ? undefined : value))
      const orders = open()
      const same = orders.find(({ key, digest }) => digest === digestOf(text, key))
      const key = same?.key ?? uuid()
      awaited.add(key)
      if (!same) kept.set([...orders, { key, digest: digestOf(text, key), at: Date.now(), sender }])
      return { key, isAgain: same !== undefined }
    },
    /** This member's orders for which no caller waits any more, since the app was closed before there was an answer. */
    left: (member: string): readonly SentOrder[] =>
      open().filter(({ key, sender, toldAt }) => sender === member && !toldAt && !awaited.has(key)),
    /** The member is told now that it has happened. */
    tell: (wanted: string): void =>
      kept.set(open().map((order) => (order.key === wanted ? { ...order, toldAt: Date.now() } : order))),
    isOpen: (wanted: string): boolean => open().some(({ key }) => key === wanted),
    /** Now its outcome is known. The same thing again is another order. False when it was known already. */
    settle(wanted: string): boolean {
      const orders = open()
      const others = orders.filter(({ key }) => key !== wanted)
      const isNews = others.length < orders.length
      if (isNews) kept.set(others)
      return isNews
    },
  }
}

const digestOf = (text: string, key: string) =>
  btoa(String.fromCharCode(...cmac(new TextEncoder().encode(text), bytesOf(key))))

/** The 16 bytes of a random id. */
const bytesOf = (id: string) =>
  Uint8Array.from(id.replaceAll('-', '').match(/../g) ?? [], (pair) => parseInt(pair, 16))
