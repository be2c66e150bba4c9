/*
 * Watches a stream of messages and calls for a reconnect when it falls silent. `start` runs a
 * check every second, the owner reports each message by `markActive`, and the check compares both
 * times with the limits below.
 */
import { monotonicNow } from '@common/time/monotonicNow'
import { shallowRef, type Ref } from 'vue'

const staleAfterMs = 10_000
const reconnectAfterMs = 6000

export function watchSilence(source: {
  isSilenceExpected(): boolean
  /** Called repeatedly, at growing intervals, while the silence lasts. */
  onSilence(): void
}) {
  const isLive = shallowRef(true)
  let lastMessageAt = 0
  let checkedAt = 0
  let lastReconnectAt = 0
  let reconnects = 0
  let checkTimer: ReturnType<typeof setInterval> | undefined

  function markActive(): void {
    lastMessageAt = monotonicNow()
    reconnects = 0
    isLive.value = true
  }

  function check(): void {
    // A gap of more than 3 s between checks that are due every second means that the timers stood
    // still, so the silence is forgiven and counting starts afresh.
    const now = monotonicNow()
    // Timers stand still while the phone is busy or asleep, and so do messages.
    const isLate = now - checkedAt > reconnectAfterMs / 2
    checkedAt = now
    if (isLate || source.isSilenceExpected()) return markActive()
    isLive.value = now - lastMessageAt < staleAfterMs
    // The wait doubles up to 16 times 6 s. After a last message at 0 s, `onSilence` is called at
    // about 6, 18, 42, 90 and 186 s, then every 96 s.
    if (now - Math.max(lastMessageAt, lastReconnectAt) < reconnectAfterMs * 2 ** Math.min(reconnects, 4))
      return
    lastReconnectAt = now
    reconnects++
    source.onSilence()
  }

  return {
    isLive: isLive as Readonly<Ref<boolean>>,
    markActive,
    start() {
      clearInterval(checkTimer)
      checkedAt = monotonicNow()
      markActive()
      checkTimer = setInterval(check, 1000)
    },
    stop: () => clearInterval(checkTimer),
  }
}
