import { toNumberString } from '@common/numbers'
import { computed, shallowRef, watch } from 'vue'
import type { TradedPair } from './useTradedPair'

/** The price field of an order form: the latest price, until somebody enters his own. */
export function useOrderPrice(
  { terms, prices, asked, priceScale }: Pick<TradedPair, 'terms' | 'prices' | 'asked' | 'priceScale'>,
  entry: { price: string },
  /** Orders at the market have no price. */
  isWanted: () => boolean,
) {
  const isOwn = shallowRef(false)

  function suggest(): void {
    const last = prices.value?.last
    if (last && isWanted() && !isOwn.value) entry.price = toNumberString(last, priceScale.value)
  }
  // The latest price itself in this list would call with every tick.
  watch([() => terms.value, () => asked.value, () => prices.value !== undefined], suggest, {
    immediate: true,
  })

  return {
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
    /** Another pair, or another kind of order. */
    start(): void {
      isOwn.value = false
      entry.price = ''
      suggest()
    },
  }
}
