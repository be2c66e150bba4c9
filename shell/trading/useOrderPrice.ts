import { toNumberString } from '@common/numbers'
import { computed, readonly, shallowRef, watch } from 'vue'
import type { TradedPair } from './useTradedPair'

/** The price field of an order form: what is suggested, until the trader enters his own. */
export function useOrderPrice<Entry extends { price: string }>(
  {
    terms,
    prices,
    asked,
    isCurrent,
    priceScale,
  }: Pick<TradedPair, 'terms' | 'prices' | 'asked' | 'isCurrent' | 'priceScale'>,
  entry: Entry,
  /** The latest price, say. Nothing for orders that have no price. */
  suggestionOf: (latest: string | undefined) => string | undefined,
) {
  const isOwn = shallowRef(false)

  function suggest(): void {
    const last = isCurrent.value && prices.value?.last
    const price = suggestionOf(last ? toNumberString(last, priceScale.value) : undefined)
    if (price !== undefined && !isOwn.value) entry.price = price
  }
  // The latest price itself in this list would call with every tick.
  watch([() => terms.value, () => asked.value, isCurrent], suggest, { immediate: true })

  return {
    /** Has the trader entered it himself? */
    isOwn: readonly(isOwn),
    price: computed({
      get: () => entry.price,
      set: (price) => {
        isOwn.value = price !== ''
        entry.price = price
      },
    }),
    /** Takes a price from the order book. */
    pick(price: string): void {
      isOwn.value = true
      entry.price = toNumberString(price, priceScale.value)
    },
    suggest,
    /** What the trader has entered himself. A price that was only suggested is another one as soon as the line is back. */
    wish: (): Entry => ({ ...entry, price: isOwn.value ? entry.price : '' }),
    /** Another pair, or another kind of order. */
    start(): void {
      isOwn.value = false
      entry.price = ''
      suggest()
    },
  }
}
