import { computed, shallowRef } from 'vue'

const panels = shallowRef(0)

/** Does a panel dim the page? */
export const isDimmed = computed(() => panels.value > 0)

/** Counts one more panel, until the answer is called. */
export function dim(): () => void {
  panels.value++
  return () => void panels.value--
}
