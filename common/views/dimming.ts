/*
 * Counts the open claims to dimming, which lasts until the last one is released.
 */
import { computed, shallowRef } from 'vue'

const panelCount = shallowRef(0)

export const isDimmed = computed(() => panelCount.value > 0)

/**
 * Call the returned function exactly once, since each call lowers the count.
 */
export function dim(): () => void {
  panelCount.value++
  return () => void panelCount.value--
}
