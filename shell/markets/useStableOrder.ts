import type { Pair } from '@common/records/markets'
import { computed, onBeforeUnmount, shallowRef, type Ref } from 'vue'
import { unlessSame } from './pairs'

/**
 * A list that prices may sort anew at any moment, but not under a finger: a tap has to hit the pair that it was aimed
 * at. `holders` are the listeners of whatever holds the rows.
 */
export function useStableOrder(pairs: Ref<readonly Pair[]>) {
  const isHeld = shallowRef(false)
  let letGo: ReturnType<typeof setTimeout> | undefined
  const rows = computed<readonly Pair[]>((old) => (old && isHeld.value ? old : unlessSame(old, pairs.value)))

  function hold() {
    clearTimeout(letGo)
    isHeld.value = true
  }

  /** The tap itself comes a moment after the finger has left. */
  function release() {
    clearTimeout(letGo)
    letGo = setTimeout(() => (isHeld.value = false), 100)
  }

  onBeforeUnmount(() => clearTimeout(letGo))
  return { rows, holders: { pointerdown: hold, pointerup: release, pointercancel: release } }
}
