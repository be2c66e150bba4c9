import type { Pair } from '@common/records/markets'
import { computed, onBeforeUnmount, shallowRef, type Ref } from 'vue'
import { reuseIfEqual } from './pairs'

/**
 * Keeps the order of a sorted list while it is touched, so that a tap hits the intended pair. `touchListeners` belong on
 * the list's element.
 */
export function useStableOrder(pairs: Ref<readonly Pair[]>) {
  const isHeld = shallowRef(false)
  let releaseTimer: ReturnType<typeof setTimeout> | undefined
  const rows = computed<readonly Pair[]>((previous) =>
    previous && isHeld.value ? previous : reuseIfEqual(previous, pairs.value),
  )

  function hold() {
    clearTimeout(releaseTimer)
    isHeld.value = true
  }

  /** The click event follows shortly after the finger has left. */
  function release() {
    clearTimeout(releaseTimer)
    releaseTimer = setTimeout(() => (isHeld.value = false), 100)
  }

  onBeforeUnmount(() => clearTimeout(releaseTimer))
  return { rows, touchListeners: { pointerdown: hold, pointerup: release, pointercancel: release } }
}
