import { provideInView } from '@common/views/inView'
import { onActivated, onDeactivated, shallowRef } from 'vue'

/** Pauses polling while another tab of the market is shown. */
export function useMarketTab(): void {
  const isInFront = shallowRef(true)
  onActivated(() => (isInFront.value = true))
  onDeactivated(() => (isInFront.value = false))
  provideInView(() => isInFront.value)
}
