import { provideInView } from '@common/views/inView'
import { onActivated, onDeactivated, shallowRef } from 'vue'

/** A tab of the market stays as it is while another one is shown, and rests. */
export function useTab(): void {
  const isInFront = shallowRef(true)
  onActivated(() => (isInFront.value = true))
  onDeactivated(() => (isInFront.value = false))
  provideInView(() => isInFront.value)
}
