import { watch } from 'vue'

/** After its rows have moved, taps on a list are ignored for this long: the user can't have seen the new row yet. */
const ignoreTapsMs = 500
/** A tap this soon after another one, and this close to it, counts as the second half of a double tap. */
const doubleTap = { maxDelayMs: 900, maxDistancePx: 32 }

/**
 * Protects lists with buttons in their rows: when a row disappears, a second tap on "Cancel" would cancel the next order.
 * Returns a click listener for the capturing phase.
 */
export function useTapGuard(ids: () => readonly (string | number)[]) {
  let movedAt = -Infinity
  let lastTap = { x: 0, y: 0, at: -Infinity }
  watch(
    ids,
    (newIds, oldIds) => {
      // Rows added or removed at the end move no others.
      if (oldIds.some((id, index) => index < newIds.length && id !== newIds[index]))
        movedAt = performance.now()
    },
    { flush: 'post' },
  )
  return (event: MouseEvent): void => {
    // A key press stays on its row.
    if (event.detail === 0) return
    const now = performance.now()
    const isDoubleTap =
      movedAt > lastTap.at &&
      now - lastTap.at < doubleTap.maxDelayMs &&
      Math.hypot(event.clientX - lastTap.x, event.clientY - lastTap.y) < doubleTap.maxDistancePx
    if (isDoubleTap || now - movedAt < ignoreTapsMs) return event.stopPropagation()
    lastTap = { x: event.clientX, y: event.clientY, at: now }
  }
}
