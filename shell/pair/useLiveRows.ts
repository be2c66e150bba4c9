import { onBeforeUnmount, shallowRef, watch, type Ref } from 'vue'

/** From this part on all of a list moves, however it is scrolled. */
const most = 0.3

/**
 * So many rows of a list, from the first one on, have to move with the market: all, or those that can be seen above the
 * lower edge of the screen and the next ones that a finger brings.
 */
export function useLiveRows(list: Readonly<Ref<HTMLElement | null>>): Readonly<Ref<number>> {
  const rows = shallowRef(0)
  const watcher = new IntersectionObserver(
    (changes) => {
      const change = changes.at(-1)
      if (!change) return
      const { target, intersectionRatio: seen, intersectionRect, boundingClientRect } = change
      const isBeginning = seen < most && intersectionRect.top <= boundingClientRect.top
      rows.value = isBeginning ? Math.ceil((seen + most / 3) * target.childElementCount) : Infinity
    },
    { threshold: [0, most / 3, (2 * most) / 3, most] },
  )
  watch(
    list,
    (element) => {
      watcher.disconnect()
      if (element) watcher.observe(element)
    },
    { flush: 'post', immediate: true },
  )
  onBeforeUnmount(() => watcher.disconnect())
  return rows
}
