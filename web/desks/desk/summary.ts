import { toDecimalOrZero, createDecimal, type Decimal } from '@common/numbers/decimal'
import type { TradeSide } from '@common/records/c2c/sides'
import { quantityFor, sumFor } from '../../deals/amounts'
import type { Conversions } from '../../deals/useAmountPair'
import type { DeskCoin } from './terms'

/** What a partner takes and gives for a coin, and what he keeps of the coins. */
export type PartnerRates = Pick<DeskCoin, 'price' | 'fee' | 'decimals'>

/** As much as is kept, and not less: what is left arrives to its last digit. */
const feeOf = (quantity: Decimal, { fee, decimals }: PartnerRates, side: TradeSide): Decimal =>
  quantity.times(toDecimalOrZero(fee[side])).toDecimalPlaces(decimals, 0)

/**
 * What a sum and a quantity make of each other at a partner's. What the member gets is what is left after the fee, and no
 * less than he has typed: partners take and pay whole amounts of money.
 */
export function partnerConversions(side: TradeSide, rates: PartnerRates): Conversions {
  const { price, decimals } = rates
  const shareAfterFee = createDecimal(1).minus(toDecimalOrZero(rates.fee[side]))
  if (side === 'buyer')
    return {
      quantity(sum) {
        const bought = quantityFor(sum, price.buyer, decimals)
        return bought?.minus(feeOf(bought, rates, side))
      },
      sum: (quantity) => sumFor(quantity, price.buyer)?.dividedBy(shareAfterFee).ceil(),
    }
  return {
    quantity: (sum) =>
      quantityFor(sum, shareAfterFee.times(toDecimalOrZero(price.seller)))?.toDecimalPlaces(decimals, 0),
    sum: (quantity) => sumFor(quantity.times(shareAfterFee), price.seller, 0),
  }
}

/** What an order with a partner comes to. */
export interface Summary {
  /** Money: what a buyer pays, what a seller gets in the end. */
  sum: Decimal
  /** Coins: what a buyer gets in the end, what a seller gives. */
  quantity: Decimal
  /** In coins, and taken off already. */
  fee: Decimal
  /** It isn't quite what was typed, or it can't be taken back: the member is asked first. */
  isConfirmationNeeded: boolean
}

export function summaryOf(
  side: TradeSide,
  rates: PartnerRates,
  amounts: { sum?: Decimal; quantity?: Decimal },
): Summary | undefined {
  const convert = partnerConversions(side, rates)
  if (side === 'seller') {
    const { quantity } = amounts
    const sum = quantity && convert.sum(quantity)
    return sum && { sum, quantity, fee: feeOf(quantity, rates, side), isConfirmationNeeded: true }
  }
  const sum = amounts.sum?.trunc()
  const bought = sum && quantityFor(sum, rates.price.buyer, rates.decimals)
  if (!sum || !bought) return undefined
  const fee = feeOf(bought, rates, side)
  const quantity = bought.minus(fee)
  return {
    sum,
    quantity,
    fee,
    isConfirmationNeeded: !amounts.sum?.equals(sum) || !amounts.quantity?.equals(quantity),
  }
}
