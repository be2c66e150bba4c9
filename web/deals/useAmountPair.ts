import { roundText } from '@common/numbers/digits'
import type { Numeric } from '@common/numbers'
import { type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import { computed, shallowRef } from 'vue'
import { quantityFor, sumFor } from './amounts'

/** One of the two sides of a deal. */
export type AmountField = 'sum' | 'quantity'

/** What the other side of a deal makes of this one. */
export type Conversions = Readonly<Record<AmountField, (other: Decimal) => Decimal | undefined>>

interface Rate {
  /** Of one coin. Nothing, or 0, while it isn't known. */
  price?: Numeric | null
  /** Of the currency, 2 unless given. */
  sumDecimals?: number
  /** Of the coin. */
  quantityDecimals: number
  /** Where more than the price counts. */
  convert?: Conversions
}

/**
 * Two fields that make each other: a sum of money and a quantity of a coin. What was typed last stands, and the other side
 * follows it through every change of price, coin and currency. `sum` and `quantity` are the texts of the fields.
 *
 *     const { sum, quantity, deal } = useSums(() => ({ price: coin.value?.buyPrice, quantityDecimals: 4 }))
 *     <SumFields v-model:sum="sum" v-model:quantity="quantity" … />
 */
export function useAmountPair(rate: () => Rate) {
  const typed = shallowRef<{ side: AmountField; text: string }>({ side: 'sum', text: '' })

  const amounts = computed(() => {
    const { price, sumDecimals = 2, quantityDecimals, convert } = rate()
    const { side, text } = typed.value
    // A coin that was chosen since may have fewer decimals.
    const rounded = roundText(text, side === 'sum' ? sumDecimals : quantityDecimals)
    const amount = parseTypedAmount(rounded)
    const conversions = convert ?? {
      quantity: (sum: Decimal) => quantityFor(sum, price, quantityDecimals),
      sum: (quantity: Decimal) => sumFor(quantity, price, sumDecimals),
    }
    return side === 'sum'
      ? { text: rounded, sum: amount, quantity: amount && conversions.quantity(amount) }
      : { text: rounded, sum: amount && conversions.sum(amount), quantity: amount }
  })

  const field = (side: AmountField) =>
    computed({
      get: () => (typed.value.side === side ? amounts.value.text : (amounts.value[side]?.toFixed() ?? '')),
      set: (text: string) => void (typed.value = { side, text }),
    })

  return {
    sum: field('sum'),
    quantity: field('quantity'),
    /** Both as numbers; a side that isn't known is missing. */
    amounts,
    /** Which of them was typed. */
    lastTyped: computed(() => typed.value.side),
    clear: () => void (typed.value = { side: 'sum', text: '' }),
  }
}
