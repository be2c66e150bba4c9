import { watch } from 'vue'

/**
 * Notices whether the trader goes on typing: what a late answer would empty then belongs to his next order.
 *
 *     const isUntouched = edits()
 *     await send(order)
 *     if (isUntouched()) clear()
 */
export function useEdits(entered: () => unknown[]): () => () => boolean {
  let count = 0
  // Each change counts, also one back to what was there before.
  watch(entered, () => void count++, { flush: 'sync' })
  return () => {
    const then = count
    return () => count === then
  }
}
