import { computed, onBeforeUnmount, shallowRef } from 'vue'

/**
 * Rows that prices may sort anew at any moment, but not under a finger: a tap has to hit the pair that it was aimed
 * at. `holders` are the listeners of whatever holds the rows.
 */
export function useSteadyRows<Row>(read: (old?: readonly Row[]) => readonly Row[]) {
  const isHeld = shallowRef(false)
  let letGo: ReturnType<typeof setTimeout> | undefined
  const rows = computed<readonly Row[]>((old) => (old && isHeld.value ? old : read(old)))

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
