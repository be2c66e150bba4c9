import { sleep } from '@common/time/pauses'
import { keptInPages } from '@common/halves/keptInPages'
import { exchangeNow } from '@common/time/exchangeTime'

interface Shown {
  images: readonly string[]
  video: readonly string[]
}

/** It outlives the form that has sent it. */
const sent = keptInPages.sentEvidence

/** After so long, in ms, nothing that was sent arrives any more. */
const longest = 60_000
const pause = 1500

/**
 * What a member shows takes the place of all that he has shown before, in the order in which it arrives. So the next comes
 * after the last, and holds it as well.
 */
export function earlierEvidence(orderNo: string, ask: () => Promise<Shown | undefined>) {
  const underway = () => {
    const last = sent.get()
    return last?.orderNo === orderNo && exchangeNow() - last.at < longest ? last : undefined
  }
  return {
    /** What holds at the exchange, once the last has arrived or won't any more. Nothing when nobody can tell. */
    async arrived(): Promise<Shown | undefined> {
      for (; ; await sleep(pause)) {
        const [last, now] = [underway(), await ask()]
        if (!last || (now && isSame(last, now))) return now
      }
    },
    send: ({ images, video }: Shown) => sent.set({ images, video, orderNo, at: exchangeNow() }),
    isKnown: () => sent.forget(),
  }
}

const isSame = (one: Shown, other: Shown): boolean =>
  one.images.join() === other.images.join() && one.video.join() === other.video.join()

/** What holds now with what the member has changed since he saw `before`. */
export const withChanges = (
  now: readonly string[],
  before: readonly string[],
  chosen: readonly string[],
): string[] => [
  ...now.filter((each) => chosen.includes(each) || !before.includes(each)),
  ...chosen.filter((each) => !now.includes(each)),
]
