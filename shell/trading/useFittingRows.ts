import { type Ref, shallowRef, watch } from 'vue'

/** How many rows of a height fit into an element beside what else it holds, however high it becomes. */
export function useFittingRows(
  element: Readonly<Ref<HTMLElement | null>>,
  { rowHeight, others = 0 }: { rowHeight: number; others?: number },
): Readonly<Ref<number>> {
  const rows = shallowRef(0)
  watch(element, (box, _, onCleanup) => {
    if (!box) return
    const observer = new ResizeObserver(
      () => (rows.value = Math.max(0, Math.floor((box.clientHeight - others) / rowHeight))),
    )
    observer.observe(box)
    onCleanup(() => observer.disconnect())
  })
  return rows
}
