import { monotonicNow } from '@common/time/monotonicNow'
import { phone } from '@kit'
import { watch } from 'vue'
import { useRootStore } from '../session/root'

/** Calls the listener when the network is back or the app has switched to another line. */
export function onReconnect(listener: () => void): () => void {
  const unsubscribers = [
    phone.network.onChange(({ connected }) => connected && listener()),
    watch(
      () => useRootStore().exchangeUrl,
      () => listener(),
    ),
  ]
  return () => unsubscribers.forEach((unsubscribe) => unsubscribe())
}

/** The phone keeps connections open while the app is in the background for less than this. */
export const shortBackgroundMs = 10_000

/** Calls the listener when messages may have been missed, even if no socket has reported a loss. */
export function onConnectionLoss(listener: () => void): () => void {
  let backgroundSince = Infinity
  const unsubscribers = [
    onReconnect(listener),
    phone.runtime.onBackground(() => (backgroundSince = monotonicNow())),
    phone.runtime.onForeground(() => {
      if (monotonicNow() - backgroundSince > shortBackgroundMs) listener()
      backgroundSince = Infinity
    }),
  ]
  return () => unsubscribers.forEach((unsubscribe) => unsubscribe())
}
