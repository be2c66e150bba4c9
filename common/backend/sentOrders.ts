import { cmac } from '@noble/ciphers/aes.js'
import { uuid } from '../records/ids'
import type { Endpoint } from './endpoint'
import { exchangeNow } from '../time/exchangeTime'

/** Something that was sent and has got no answer yet. What it was can't be read off its digest. */
export interface SentOrder {
  key: string
  digest: string
  at: number
  /** The member who has sent it. */
  sender: string
  /** Where it was sent to, which tells its kind. */
  path?: string
  /** When the member was told that it has happened. */
  toldAt?: number
  /** So long, in ms, he may miss that, since he is about to send it again. */
  surprise?: number
  /** Nobody sends it again by mistake: it would be refused. What was undone meanwhile has to be done again. */
  isSingle?: true
  /** The exchange has given no answer, and won't any more. */
  isLost?: true
}

// In ms.
/** So long the answer to an order can be had, and the exchange knows the order by its key. */
const memory = 55 * 60_000
/** The exchange has done by then what it hasn't answered, or never will: what it shows now is the outcome. */
const doubt = 10 * 60_000
/** An exchange that has given no answer may still act for so long. */
const afterthought = 120_000
/** Who has waited for longer may have gone elsewhere, and be about to send it again when it has happened at last. */
const quick = 5000
/** After so long nothing is on its way to the exchange any more. */
const longestWay = 60_000

/** They only prove who asks: with fresh ones it is still the same order. */
const proofs = new Set('code emailCode mobileCode phoneCode googleCode verificationCode sendType'.split(' '))

/**
 * The orders of this phone whose outcome nobody knows yet. They belong to the member, not to a form: as long as one is open,
 * the same thing sent again is the same order, from whichever form, and after a start of the app.
 */
export function sentOrders(
  kept: {
    get(): readonly SentOrder[] | undefined
    set(orders: readonly SentOrder[]): void
  },
  onLeft = () => {},
) {
  const isRecent = (time: number, limit: number) => Math.abs(exchangeNow() - time) < limit
  const open = () =>
    (kept.get() ?? []).filter(
      ({ at, toldAt, isLost, isSingle, surprise = 60_000 }) =>
        isRecent(at, isLost ? doubt : memory) &&
        (toldAt === undefined || (!isSingle && isRecent(toldAt, surprise))),
    )
  const change = (wanted: string, news: Partial<SentOrder>) =>
    kept.set(open().map((order) => (order.key === wanted ? { ...order, ...news } : order)))
  /** Since the app was started. Their callers wait for them. */
  const awaited = new Set<string>()

  const underway = (member: string): readonly SentOrder[] =>
    open().filter(
      ({ at, sender, toldAt, isLost }) =>
        sender === member && !toldAt && (!isLost || isRecent(at, afterthought)),
    )
  const left = (member: string) => underway(member).filter(({ key, isLost }) => !isLost && !awaited.has(key))

  function settle(wanted: string): void {
    const orders = open()
    const others = orders.filter(({ key }) => key !== wanted)
    if (others.length < orders.length) kept.set(others)
  }

  return {
    /** The name under which it is sent: that of an open order if it is the same, and then it is sent `again`. */
    keyFor(
      path: string,
      wish: unknown,
      sender = '',
      { isSingle, replaces }: Pick<Endpoint, 'isSingle' | 'replaces'> = {},
    ): { key: string; isAgain: boolean } {
      const text = JSON.stringify([sender, [path, wish]], (name, value) =>
        proofs.has(name) ? undefined : value,
      )
      const orders = open()
      // What was written there in between must not stay: only the last one can be the same.
      const last = orders.filter((order) => order.path === path && order.sender === sender).slice(-1)
      const same = (replaces ? last : orders).find(({ key, digest }) => digest === digestOf(text, key))
      const key = same?.key ?? uuid()
      awaited.add(key)
      const digest = digestOf(text, key)
      if (!same) kept.set([...orders, { key, digest, at: exchangeNow(), sender, path, isSingle }])
      else if (same.isLost) change(key, { isLost: undefined })
      return { key, isAgain: same !== undefined }
    },
    /** This member's orders whose outcome may still be seen. */
    underway,
    /** Those for which no caller waits any more, since he has given up, or the app was closed. */
    left,
    /** Is something on its way there for which no caller waits? */
    isLeftOn: (path: string, member = ''): boolean =>
      left(member).some((order) => order.path === path && isRecent(order.at, longestWay)),
    /** Its caller has given up. */
    leave(key: string): void {
      awaited.delete(key)
      onLeft()
    },
    /** Nobody will ever know its outcome. */
    lose: (wanted: string): void => change(wanted, { isLost: true }),
    /** The member is told now that it has happened. */
    tell: (wanted: string): void => change(wanted, { toldAt: exchangeNow() }),
    /** It hasn't happened, and won't any more. The same thing again is another order. */
    settle,
    /** It has happened, and he who has sent it sees that now. */
    finish(wanted: string, surprise?: number): void {
      const order = open().find(({ key }) => key === wanted)
      if (!order || isRecent(order.at, quick)) settle(wanted)
      else if (!order.toldAt) change(wanted, { toldAt: exchangeNow(), surprise })
    },
  }
}

const digestOf = (text: string, key: string) =>
  btoa(String.fromCharCode(...cmac(new TextEncoder().encode(text), bytesOf(key))))

/** The 16 bytes of a random id. */
const bytesOf = (id: string) =>
  Uint8Array.from(id.replaceAll('-', '').match(/../g) ?? [], (pair) => parseInt(pair, 16))
