import { packHead } from '@kit/browser/relay'

/** How a request has ended, as the phone gets it. */
export type Outcome = Uint8Array

interface Sent {
  at: number
  coming: Promise<Outcome>
  /** Of the order. */
  key?: string
  /** Nothing yet while it is under way. */
  outcome?: Outcome
}

/** About what one entry takes besides its outcome. */
const least = 500

interface Limits {
  /** The requests of all phones come here: what isn't known was never sent. */
  isAlone: boolean
  time?: number
  room?: number
}

/**
 * What phones have sent to change something, by the id of the request. It is carried to its end even if the phone is
 * gone, and never sent a second time: browsers repeat a request by themselves when its connection breaks. A phone that
 * has lost the answer on its way gets it here, for `time` ms, as long as there is `room` for it.
 */
export function sentOnes({ isAlone, time = 60 * 60_000, room = 64 << 20 }: Limits) {
  /** The oldest ones first. */
  const known = new Map<string, Sent>()
  /** The last request for each order, by the order's key. One that has got lost is its own: it isn't sent any more. */
  const requests = new Map<string, string>()
  let size = 0
  /** All that has come since is known here. */
  let since = performance.now()

  function keep(id: string, coming: Promise<Outcome>, key?: string): Promise<Outcome> {
    const sent: Sent = { at: performance.now(), coming, key }
    known.set(id, sent)
    if (key) requests.set(key, id)
    return coming.then((outcome) => {
      sent.outcome = outcome
      size += least + outcome.length
      tidy()
      return outcome
    })
  }

  function tidy(): void {
    for (const [id, { at, outcome, key }] of known) {
      if (performance.now() - at < time && size <= room) return
      if (!outcome) continue
      since = Math.max(since, at)
      known.delete(id)
      if (key && requests.get(key) === id) requests.delete(key)
      size -= least + outcome.length
    }
  }

  return {
    /** Waits for what is under way, and sends what is new. `key`: of the order. */
    carryOut(id: string, send: () => Promise<Outcome>, key?: string): Promise<Outcome> {
      const isLost = key !== undefined && requests.get(key) === key
      return known.get(isLost ? key : id)?.coming ?? keep(id, send(), key)
    },

    /**
     * What has become of a request, or an order, that was sent `age` ms ago? Sends nothing, and what has got lost on its way
     * here isn't sent any more, either.
     */
    askFor(name: string, age = Infinity): Outcome {
      const sent = known.get(requests.get(name) ?? name)
      if (sent) return sent.outcome ?? packHead({ open: 'underWay' })
      if (!isAlone || performance.now() - age < since) return packHead({ open: 'unknown' })
      const never = packHead({ status: 0, headers: {} })
      void keep(name, Promise.resolve(never), name)
      return never
    },

    /** Settles once nothing is under way any more. */
    settled: async (): Promise<void> =>
      void (await Promise.all([...known.values()].map(({ coming }) => coming))),
  }
}
