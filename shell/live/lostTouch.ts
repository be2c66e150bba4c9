import { steadyNow } from '@common/time/steadyNow'
import { phone } from '@kit'
import { watch } from 'vue'
import { useRootStore } from '../session/root'

/** Calls when another way leads to the exchange: the network is back, or the app has moved to another line. */
export function onNewWay(listener: () => void): () => void {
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
export const shortAbsence = 10_000

/** Calls when news may have been missed although nobody has said so: the old way is gone, or the phone has slept. */
export function onLostTouch(listener: () => void): () => void {
  let leftAt = Infinity
  const stop = [
    onNewWay(listener),
    phone.runtime.onBackground(() => (leftAt = steadyNow())),
    phone.runtime.onForeground(() => {
      if (steadyNow() - leftAt > shortAbsence) listener()
      leftAt = Infinity
    }),
  ]
  return () => stop.forEach((each) => each())
}
