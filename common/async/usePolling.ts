import { onScopeDispose, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { onReconnect, usePageVisibility } from '../runtime/runtime'
import { monotonicNow } from '../time/monotonicNow'

/** After `pollNow`, a request under way gets this long before a new one replaces it. */
const replaceAfterMs = 1500
/** Doubles with each request in a row that times out, since the connection may just be slow. */
const firstTimeoutMs = 4000
const maxTimeoutMs = 30_000

/**
 * Sends a request at once, and again `intervalMs` after each response, while the page is visible. Requests never overlap: one
 * that times out, or was sent before a reconnect, is replaced.
 */
export function usePolling(
  request: () => Promise<unknown>,
  intervalMs: MaybeRefOrGetter<number | undefined>,
): {
  /** Resolves after a response to a request that was sent after this call, so it includes what has just been changed. */
  pollNow(): Promise<void>
  restartPolling(): void
} {
  const { isSeen } = usePageVisibility()
  let current: Promise<void> | undefined
  let following: Promise<void> | undefined
  let nextTimer: ReturnType<typeof setTimeout> | undefined
  let giveUp = () => {}
  let sentAt = 0
  let timeouts = 0
  let isDisposed = false

  const isActive = () => isSeen() && toValue(intervalMs) !== undefined && !isDisposed

  async function send(): Promise<void> {
    sentAt = monotonicNow()
    const givenUp = new Promise<boolean>((resolve) => (giveUp = () => resolve(true)))
    const timeout = setTimeout(giveUp, Math.min(firstTimeoutMs * 2 ** timeouts++, maxTimeoutMs))
    const answered = request().then(
      () => false,
      (failure) => reportError(failure),
    )
    const isGivenUp = await Promise.race([answered, givenUp])
    clearTimeout(timeout)
    if (!isGivenUp) timeouts = 0
    const delayMs = isGivenUp ? 0 : toValue(intervalMs)
    current = undefined
    if (isActive() && !following) nextTimer = setTimeout(pollNow, delayMs)
  }

  function pollNow(): Promise<void> {
    clearTimeout(nextTimer)
    if (!current) return (current = send())
    setTimeout(giveUp, sentAt + replaceAfterMs - monotonicNow())
    return (following ??= current.then(() => {
      following = undefined
      return pollNow()
    }))
  }

  function restartPolling(): void {
    if (current) giveUp()
    else if (isActive()) void pollNow()
  }

  watch(isActive, (isActiveNow) => (isActiveNow ? void pollNow() : clearTimeout(nextTimer)), {
    immediate: true,
  })
  const stopListening = onReconnect(restartPolling)
  onScopeDispose(() => {
    isDisposed = true
    clearTimeout(nextTimer)
    stopListening()
  })

  return { pollNow, restartPolling }
}
