import { onScopeDispose, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { onNewWay, usePage } from '../half'

/**
 * Asks again and again for as long as somebody can see the page: at once when it appears, and `every` ms after the last
 * answer. It rests while the page is covered or the app is hidden, and never has two questions under way. One that was
 * sent over a lost line is given up and asked again. Called in the setup of a page or one of its parts.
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
  const { isSeen } = usePage()
  let asking: Promise<void> | undefined
  let following: Promise<void> | undefined
  let next: ReturnType<typeof setTimeout> | undefined
  let giveUp = () => {}
  let isOver = false

  const isWanted = () => isSeen() && toValue(every) !== undefined && !isOver

  async function turn(): Promise<void> {
    const isLost = new Promise<boolean>((resolve) => (giveUp = () => resolve(true)))
    const answered = ask().then(
      () => false,
      (failure) => reportError(failure),
    )
    const pause = (await Promise.race([answered, isLost])) ? 0 : toValue(every)
    asking = undefined
    if (isWanted() && !following) next = setTimeout(askNow, pause)
  }

  function askNow(): Promise<void> {
    clearTimeout(next)
    if (!asking) return (asking = turn())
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
  const stopListening = onNewWay(askAfresh)
  onScopeDispose(() => {
    isOver = true
    clearTimeout(next)
    stopListening()
  })

  return { askNow, askAfresh }
}
