import { watch } from 'vue'

/**
 * Detects edits while an order is pending, so that a late response doesn't clear the next order.
 *
 *     const isUntouched = trackEdits()
 *     await send(order)
 *     if (isUntouched()) clear()
 */
export function useEdits(fields: () => unknown[]): () => () => boolean {
  let count = 0
  // Counted, so that reverted changes are detected, too.
  watch(fields, () => void count++, { flush: 'sync' })
  return () => {
    const countBefore = count
    return () => count === countBefore
  }
}
