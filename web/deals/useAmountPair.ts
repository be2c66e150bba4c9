import { roundText } from '@common/numbers/digits'
import type { Numeric } from '@common/numbers'
import { type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import { computed, shallowRef } from 'vue'
import { quantityFor, sumFor } from './sums'

/** One of the two sides of a deal. */
export type Side = 'sum' | 'quantity'

/** What the other side of a deal makes of this one. */
export type Made = Readonly<Record<Side, (other: Decimal) => Decimal | undefined>>

interface Rate {
  /** Of one coin. Nothing, or 0, while it isn't known. */
  price?: Numeric | null
  /** Of the currency, 2 unless given. */
  sumDecimals?: number
  /** Of the coin. */
  quantityDecimals: number
  /** Where more than the price counts. */
  made?: Made
}

/**
 * Two fields that make each other: a sum of money and a quantity of a coin. What was typed last stands, and the other side
 * follows it through every change of price, coin and currency. `sum` and `quantity` are the texts of the fields.
 *
 *     const { sum, quantity, deal } = useSums(() => ({ price: coin.value?.buyPrice, quantityDecimals: 4 }))
 *     <SumFields v-model:sum="sum" v-model:quantity="quantity" … />
 */
export function useAmountPair(rate: () => Rate) {
  const typed = shallowRef<{ side: Side; text: string }>({ side: 'sum', text: '' })

  const deal = computed(() => {
    const { price, sumDecimals = 2, quantityDecimals, made } = rate()
    const { side, text } = typed.value
    // A coin that was chosen since may have fewer decimals.
    const kept = roundText(text, side === 'sum' ? sumDecimals : quantityDecimals)
    const amount = parseTypedAmount(kept)
    const makes = made ?? {
      quantity: (sum: Decimal) => quantityFor(sum, price, quantityDecimals),
      sum: (quantity: Decimal) => sumFor(quantity, price, sumDecimals),
    }
    return side === 'sum'
      ? { text: kept, sum: amount, quantity: amount && makes.quantity(amount) }
      : { text: kept, sum: amount && makes.sum(amount), quantity: amount }
  })

  const field = (side: Side) =>
    computed({
      get: () => (typed.value.side === side ? deal.value.text : (deal.value[side]?.toFixed() ?? '')),
      set: (text: string) => void (typed.value = { side, text }),
    })

  return {
    sum: field('sum'),
    quantity: field('quantity'),
    /** Both as numbers; a side that isn't known is missing. */
    deal,
    /** Which of them was typed. */
    typedLast: computed(() => typed.value.side),
    clear: () => void (typed.value = { side: 'sum', text: '' }),
  }
}
