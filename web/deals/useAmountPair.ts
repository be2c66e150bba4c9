/*
 * Keeps a sum and a quantity in step while a member types into either one. A single ref holds the
 * typed text and its field; `amounts` rounds and parses that text, then converts it for the other
 * field. Writing to either returned field replaces the ref, so the field written last is the
 * source.
 */
import { roundText } from '@common/numbers/digits'
import type { Numeric } from '@common/numbers'
import { type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import { computed, shallowRef } from 'vue'
import { quantityFor, sumFor } from './amounts'

export type AmountField = 'sum' | 'quantity'

export type Conversions = Readonly<Record<AmountField, (other: Decimal) => Decimal | undefined>>

interface Rate {
  /** Of one coin; missing or 0 while unknown. */
  price?: Numeric | null
  sumDecimals?: number
  quantityDecimals: number
  /** For conversions that include fees. */
  convert?: Conversions
}

/** The field typed last stays; the other is recalculated when price, coin or currency change. */
export function useAmountPair(rate: () => Rate) {
  const typed = shallowRef<{ field: AmountField; text: string }>({ field: 'sum', text: '' })

  const amounts = computed(() => {
    const { price, sumDecimals = 2, quantityDecimals, convert } = rate()
    const { field, text } = typed.value
    // A newly chosen coin may have fewer decimals.
    const rounded = roundText(text, field === 'sum' ? sumDecimals : quantityDecimals)
    const amount = parseTypedAmount(rounded)
    // `convert` replaces both conversions at once, and `price` then plays no part here.
    const conversions = convert ?? {
      quantity: (sum: Decimal) => quantityFor(sum, price, quantityDecimals),
      sum: (quantity: Decimal) => sumFor(quantity, price, sumDecimals),
    }
    // A missing amount is passed on as it is, without a conversion.
    return field === 'sum'
      ? { text: rounded, sum: amount, quantity: amount && conversions.quantity(amount) }
      : { text: rounded, sum: amount && conversions.sum(amount), quantity: amount }
  })

  const createField = (field: AmountField) =>
    computed({
      // The typed field shows its rounded text, not a number written anew; the other is empty
      // while there is nothing to convert.
      get: () => (typed.value.field === field ? amounts.value.text : (amounts.value[field]?.toFixed() ?? '')),
      set: (text: string) => void (typed.value = { field, text }),
    })

  return {
    sum: createField('sum'),
    quantity: createField('quantity'),
    amounts,
    lastTyped: computed(() => typed.value.field),
    clear: () => void (typed.value = { field: 'sum', text: '' }),
  }
}
