import { createDecimal, type Decimal } from '@common/numbers/decimal'
import type { TradeSide } from '@common/records/c2c/sides'
import { quantityFor } from '../../deals/sums'
import type { DeskCoin } from './terms'

/** What an order with a partner comes to. Partners take whole amounts of money, and keep their fee in coins. */
export interface Summary {
  sum: Decimal
  quantity: Decimal
  fee: Decimal
  /** What the member gets in the end. */
  received: Decimal
  /** It isn't quite what was typed, or it can't be taken back: the member is asked first. */
  asks: boolean
}

export function summaryOf(
  side: TradeSide,
  coin: Pick<DeskCoin, 'price' | 'fee' | 'decimals'>,
  deal: { sum?: Decimal; quantity?: Decimal },
): Summary | undefined {
  const { price, decimals } = coin
  if (!deal.sum || !deal.quantity) return undefined
  const sum = deal.sum.trunc()
  if (side === 'seller') {
    const fee = deal.quantity.times(coin.fee.seller).toDecimalPlaces(decimals, 1)
    const received = deal.quantity.minus(fee).times(createDecimal(price.seller)).trunc()
    return { sum, quantity: deal.quantity, fee, received, asks: true }
  }
  const quantity = quantityFor(sum, price.buyer, decimals)
  if (!quantity) return undefined
  const fee = quantity.times(coin.fee.buyer).toDecimalPlaces(decimals, 1)
  return { sum, quantity, fee, received: quantity.minus(fee), asks: !deal.sum.isInteger() }
}
