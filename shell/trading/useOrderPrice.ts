import { toNumberString } from '@common/numbers'
import { computed, readonly, shallowRef, watch } from 'vue'
import type { TradedPair } from './useTradedPair'

/** Suggests a price until the user enters one. */
export function useOrderPrice<Draft extends { price: string }>(
  {
    terms,
    prices,
    loadedPrices,
    isCurrent,
    priceScale,
  }: Pick<TradedPair, 'terms' | 'prices' | 'loadedPrices' | 'isCurrent' | 'priceScale'>,
  draft: Draft,
  choosePrice: (latest: string | undefined) => string | undefined,
) {
  const isEntered = shallowRef(false)
  let isFocused = false

  function suggest(): void {
    const last = isCurrent.value && prices.value?.last
    const price = choosePrice(last ? toNumberString(last, priceScale.value) : undefined)
    // Another price would also lose the selected text, and the user's next keys would edit the wrong number.
    const isBeingEdited = isFocused && draft.price !== ''
    if (price !== undefined && !isEntered.value && !isBeingEdited) draft.price = price
  }
  // Watches loaded prices only: suggestions must not change with every tick.
  watch([() => terms.value, () => loadedPrices.value, isCurrent], suggest, { immediate: true })

  return {
    isEntered: readonly(isEntered),
    price: computed({
      get: () => draft.price,
      set: (price) => {
        isEntered.value = price !== ''
        draft.price = price
      },
    }),
    priceListeners: { focus: () => void (isFocused = true), blur: () => void (isFocused = false) },
    pick(price: string): void {
      isEntered.value = true
      draft.price = toNumberString(price, priceScale.value)
    },
    suggest,
    /** Without a suggested price, which changes after a reconnection. */
    getUserInput: (): Draft => ({ ...draft, price: isEntered.value ? draft.price : '' }),
    reset(): void {
      isEntered.value = false
      draft.price = ''
      suggest()
    },
  }
}
