import { watch } from 'vue'

/** So long, in ms, new figures need to be seen. */
const readingTimeMs = 800

/** Figures that have changed a moment ago haven't been read yet: a tap that comes so soon doesn't agree to them. */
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
