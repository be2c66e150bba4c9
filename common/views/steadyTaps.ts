import { watch } from 'vue'

/** So long, in ms, after its rows have moved nobody can have seen what he taps on in a list. */
const restTime = 500

/**
 * For lists whose rows can be acted on. A row that goes or comes moves others under the finger, and the second tap on
 * "Cancel" would cancel the next order. Returns the listener for clicks, in the capturing phase.
 */
export function useSteadyTaps(ids: () => readonly (string | number)[]) {
  let movedAt = -Infinity
  watch(
    ids,
    (now, before) => {
      // A list that only ends sooner, or goes on, has moved none of them.
      if (before.some((id, place) => place < now.length && id !== now[place])) movedAt = performance.now()
    },
    { flush: 'post' },
  )
  return (event: MouseEvent): void => {
    // Whoever uses the keyboard is on the same row as before.
    const isByHand = event.detail > 0
    if (isByHand && performance.now() - movedAt < restTime) event.stopPropagation()
  }
}
