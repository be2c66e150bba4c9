import { monotonicNow } from '@common/time/monotonicNow'
import { phone } from '@kit'
import { watch } from 'vue'
import { useRootStore } from '../session/root'

/** Calls when another way leads to the exchange: the network is back, or the app has moved to another line. */
export function onReconnect(listener: () => void): () => void {
  const stop = [
    phone.network.onChange(({ connected }) => connected && listener()),
    watch(
      () => useRootStore().exchangeUrl,
      () => listener(),
    ),
  ]
  return () => stop.forEach((each) => each())
}

/** A phone that was away for a shorter time, in ms, still has its connections. */
export const shortBackgroundMs = 10_000

/** Calls when news may have been missed although nobody has said so: the old way is gone, or the phone has slept. */
export function onConnectionLoss(listener: () => void): () => void {
  let leftAt = Infinity
  const stop = [
    onReconnect(listener),
    phone.runtime.onBackground(() => (leftAt = monotonicNow())),
    phone.runtime.onForeground(() => {
      if (monotonicNow() - leftAt > shortBackgroundMs) listener()
      leftAt = Infinity
    }),
  ]
  return () => stop.forEach((each) => each())
}
