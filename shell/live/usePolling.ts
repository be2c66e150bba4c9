import { phone } from '@kit'
import { onScopeDispose, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { usePageShown } from './usePageShown'

/**
 * Asks again and again for as long as the page is shown: at once when it appears, and `every` ms after the last answer.
 * It rests while the page or the app is hidden, and never has two questions under way. Called in the setup of a page or
 * one of its parts.
 */
export function usePolling(
  ask: () => Promise<unknown>,
  every: MaybeRefOrGetter<number>,
): {
  /** Settles with an answer to a question asked after this call: right after an order it knows of that order. */
  askNow(): Promise<void>
} {
  const isPageShown = usePageShown()
  const isAppShown = shallowRef(true)
  let asking: Promise<void> | undefined
  let following: Promise<void> | undefined
  let next: ReturnType<typeof setTimeout> | undefined
  let isOver = false

  const isShown = () => isPageShown.value && isAppShown.value && !isOver

  async function turn(): Promise<void> {
    try {
      await ask()
    } catch (failure) {
      reportError(failure)
    }
    asking = undefined
    if (isShown() && !following) next = setTimeout(askNow, toValue(every))
  }

  function askNow(): Promise<void> {
    clearTimeout(next)
    if (!asking) return (asking = turn())
    return (following ??= asking.then(() => {
      following = undefined
      return askNow()
    }))
  }

  watch(isShown, (shown) => (shown ? void askNow() : clearTimeout(next)), { immediate: true })
  const stopListening = [
    phone.runtime.onBackground(() => (isAppShown.value = false)),
    phone.runtime.onForeground(() => (isAppShown.value = true)),
  ]
  onScopeDispose(() => {
    isOver = true
    clearTimeout(next)
    for (const stop of stopListening) stop()
  })

  return { askNow }
}
