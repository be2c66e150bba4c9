import { monotonicNow } from '@common/time/monotonicNow'
import { shallowRef, type Ref } from 'vue'

/** Prices that haven't moved for so long, in ms, don't pass for live ones any more. */
const staleAfterMs = 10_000
/** After so much silence something is done about it: in time, mostly, for nobody to notice. */
const reconnectAfterMs = 6000

/** Tells whether a market still speaks. */
export function watchSilence(source: {
  /** Is there nothing that would have to be heard all the time? */
  isQuiet(): boolean
  /** Called after a few seconds, and in longer and longer steps as long as the silence lasts. */
  silent(): void
}) {
  const isLive = shallowRef(true)
  let heardAt = 0
  let checkedAt = 0
  let alarmedAt = 0
  let alarms = 0
  let watching: ReturnType<typeof setInterval> | undefined

  function hear(): void {
    heardAt = monotonicNow()
    alarms = 0
    isLive.value = true
  }

  function check(): void {
    const now = monotonicNow()
    // A phone that was busy or asleep has heard nothing either.
    const isLate = now - checkedAt > reconnectAfterMs / 2
    checkedAt = now
    if (isLate || source.isQuiet()) return hear()
    isLive.value = now - heardAt < staleAfterMs
    if (now - Math.max(heardAt, alarmedAt) < reconnectAfterMs * 2 ** Math.min(alarms, 4)) return
    alarmedAt = now
    alarms++
    source.silent()
  }

  return {
    isLive: isLive as Readonly<Ref<boolean>>,
    hear,
    /** Starts afresh. */
    expect() {
      clearInterval(watching)
      checkedAt = monotonicNow()
      hear()
      watching = setInterval(check, 1000)
    },
    rest: () => clearInterval(watching),
  }
}
