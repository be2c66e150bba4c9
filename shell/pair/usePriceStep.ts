import { computed, shallowRef, watch } from 'vue'
import { dotColumns } from './orderBook'

/** The steps by which an order book can group its prices, and the selected one. */
export function usePriceStep(priceScale: () => number) {
  const steps = computed(() => dotColumns(priceScale()))
  const priceStep = shallowRef('')
  watch(steps, ([smallest = '1']) => (priceStep.value = smallest), { immediate: true })
  return { steps, priceStep }
}
