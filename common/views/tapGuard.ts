import { watch } from 'vue'

/** So long, in ms, after its rows have moved the user can't have seen what he taps on in a list. */
const restTime = 500
/** The second of two taps may come so late, in ms, and so far from the first one, in pixels. */
const echo = { time: 900, size: 32 }

/**
 * For lists whose rows can be acted on. A row that goes or comes moves others under the finger, and the second tap on
 * "Cancel" would cancel the next order. Returns the listener for clicks, in the capturing phase.
 */
export function useTapGuard(ids: () => readonly (string | number)[]) {
  let movedAt = -Infinity
  let last = { x: 0, y: 0, at: -Infinity }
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
    if (event.detail === 0) return
    const now = performance.now()
    const isEcho =
      movedAt > last.at &&
      now - last.at < echo.time &&
      Math.hypot(event.clientX - last.x, event.clientY - last.y) < echo.size
    if (isEcho || now - movedAt < restTime) return event.stopPropagation()
    last = { x: event.clientX, y: event.clientY, at: now }
  }
}
