import { onScopeDispose, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { onReconnect, usePageVisibility } from '../runtime/runtime'
import { monotonicNow } from '../time/monotonicNow'

/** So long, in ms, a question holds up somebody who has just done something and wants to see it. */
const shortPatience = 1500
/** And so long the next one in turn; twice as long each time in a row that nothing has come, for a slow line is no lost answer. */
const usualPatience = 4000
const longestPatience = 30_000

/**
 * Asks again and again for as long as somebody can see the page: at once when it appears, and `every` ms after the last
 * answer. It rests while the page is covered or the app is hidden, and waits for one answer at a time. A question that was
 * sent over a lost line, or whose answer doesn't come, is asked again. Called in the setup of a page or one of its parts.
 */
export function usePolling(
  ask: () => Promise<unknown>,
  /** While there is none, nothing is asked: for a guest, say, who has no orders. */
  every: MaybeRefOrGetter<number | undefined>,
): {
  /** Settles with an answer to a question asked after this call: right after an order it knows of that order. */
  askNow(): Promise<void>
  /** What is asked for has changed: gives up the question under way and asks anew. */
  askAfresh(): void
} {
  const { isSeen } = usePageVisibility()
  let asking: Promise<void> | undefined
  let following: Promise<void> | undefined
  let next: ReturnType<typeof setTimeout> | undefined
  let giveUp = () => {}
  let askedAt = 0
  let unanswered = 0
  let isOver = false

  const isWanted = () => isSeen() && toValue(every) !== undefined && !isOver

  async function turn(): Promise<void> {
    askedAt = monotonicNow()
    const isLost = new Promise<boolean>((resolve) => (giveUp = () => resolve(true)))
    const late = setTimeout(giveUp, Math.min(usualPatience * 2 ** unanswered++, longestPatience))
    const answered = ask().then(
      () => false,
      (failure) => reportError(failure),
    )
    const isGivenUp = await Promise.race([answered, isLost])
    clearTimeout(late)
    if (!isGivenUp) unanswered = 0
    const pause = isGivenUp ? 0 : toValue(every)
    asking = undefined
    if (isWanted() && !following) next = setTimeout(askNow, pause)
  }

  function askNow(): Promise<void> {
    clearTimeout(next)
    if (!asking) return (asking = turn())
    setTimeout(giveUp, askedAt + shortPatience - monotonicNow())
    return (following ??= asking.then(() => {
      following = undefined
      return askNow()
    }))
  }

  function askAfresh(): void {
    if (asking) giveUp()
    else if (isWanted()) void askNow()
  }

  watch(isWanted, (isWantedNow) => (isWantedNow ? void askNow() : clearTimeout(next)), { immediate: true })
  const stopListening = onReconnect(askAfresh)
  onScopeDispose(() => {
    isOver = true
    clearTimeout(next)
    stopListening()
  })

  return { askNow, askAfresh }
}
