import { watch } from 'vue'

const readingTimeMs = 800

/**
 * Returns a function that returns true shortly after `source` has changed. A tap in that time was meant for the old value.
 */
export function useRecentChange(source: () => unknown): () => boolean {
  let changedAt = -Infinity
  watch(
    source,
    (_, before) => {
      if (before !== undefined) changedAt = performance.now()
    },
    { flush: 'sync' },
  )
  return () => performance.now() - changedAt < readingTimeMs
}
