/*
 * Counts the whole rows that fit in an element and recounts when it is resized: a height of 530
 * with 100 for other content and 40 per row gives 10. The count is 0 before the first measurement.
 */
import { type Ref, shallowRef, watch } from 'vue'

export function useFittingRows(
  element: Readonly<Ref<HTMLElement | null>>,
  { rowHeight, otherHeight }: { rowHeight: number; otherHeight: number },
): Readonly<Ref<number>> {
  const rows = shallowRef(0)
  watch(element, (container, _, onCleanup) => {
    if (!container) return
    const observer = new ResizeObserver(
      () => (rows.value = Math.max(0, Math.floor((container.clientHeight - otherHeight) / rowHeight))),
    )
    observer.observe(container)
    onCleanup(() => observer.disconnect())
  })
  return rows
}
