import { toNumberString } from '@common/numbers'
import { computed, readonly, shallowRef, watch } from 'vue'
import type { TradedPair } from './useTradedPair'

/** Suggests a price until the user enters one. */
export function useOrderPrice<Entry extends { price: string }>(
  {
    terms,
    prices,
    loadedPrices,
    isCurrent,
    priceScale,
  }: Pick<TradedPair, 'terms' | 'prices' | 'loadedPrices' | 'isCurrent' | 'priceScale'>,
  entry: Entry,
  choosePrice: (latest: string | undefined) => string | undefined,
) {
  const isEntered = shallowRef(false)
  let isFocused = false

  function suggest(): void {
    const last = isCurrent.value && prices.value?.last
    const price = choosePrice(last ? toNumberString(last, priceScale.value) : undefined)
    // Another price would also lose the selected text, and the user's next keys would edit the wrong number.
    const isBeingEdited = isFocused && entry.price !== ''
    if (price !== undefined && !isEntered.value && !isBeingEdited) entry.price = price
  }
  // Watches loaded prices only: suggestions must not change with every tick.
  watch([() => terms.value, () => loadedPrices.value, isCurrent], suggest, { immediate: true })

  return {
    isEntered: readonly(isEntered),
    price: computed({
      get: () => entry.price,
      set: (price) => {
        isEntered.value = price !== ''
        entry.price = price
      },
    }),
    priceListeners: { focus: () => void (isFocused = true), blur: () => void (isFocused = false) },
    pick(price: string): void {
      isEntered.value = true
      entry.price = toNumberString(price, priceScale.value)
    },
    suggest,
    /** Without a suggested price, which changes after a reconnection. */
    getUserInput: (): Entry => ({ ...entry, price: isEntered.value ? entry.price : '' }),
    reset(): void {
      isEntered.value = false
      entry.price = ''
      suggest()
    },
  }
}
