import { toDecimalOrZero, createDecimal, type Decimal } from '@common/numbers/decimal'
import type { TradeSide } from '@common/records/c2c/sides'
import { quantityFor, sumFor } from '../../deals/amounts'
import type { Conversions } from '../../deals/useAmountPair'
import type { DeskCoin } from './terms'

export type PartnerRates = Pick<DeskCoin, 'price' | 'fee' | 'decimals'>

/** Rounded up, so the user never receives less than shown. */
const feeOf = (quantity: Decimal, { fee, decimals }: PartnerRates, side: TradeSide): Decimal =>
  quantity.times(toDecimalOrZero(fee[side])).toDecimalPlaces(decimals, 0)

/**
 * Converts between sum and quantity at a partner, after the fee. Partners accept whole amounts of money only, so the
 * user gets at least what they typed.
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

export interface Summary {
  /** Money: paid by a buyer, received by a seller. */
  sum: Decimal
  /** Coins: received by a buyer, given by a seller. */
  quantity: Decimal
  /** In coins, already deducted. */
  fee: Decimal
  /** True for sales, which can't be undone, and for amounts that differ from what was typed. */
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
