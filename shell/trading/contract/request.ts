import type { ClosingOrder, OpeningOrder } from '@common/backend/contracts'
import { Decimal } from '@common/numbers/decimal'
import { restoreRoundedDigits } from '@common/orders/units'
import type { ContractSymbol, Side } from '@common/records/markets'
import type { AmountUnit, PositionModel } from '@common/records/orders'
import { type Entry, market, takesTargets, trigger } from './entry'
import type { ConfirmedOrder } from '../order'
import type { Outcome } from './summary'

/**
 * In percent. A falling market has left the price of a stop behind by the time the stop wakes, which would wait there for
 * good. It takes the best prices there are, down to this one.
 */
export const slippage = 2

export interface Order extends ConfirmedOrder {
  side: Side
  entry: Entry
  /** What of it the member has entered himself. */
  wish: Entry
  sums: Outcome
  contract: Pick<ContractSymbol, 'id' | 'symbol' | 'coinSymbol' | 'baseSymbol' | 'shareNumber' | 'priceScale'>
  unit: AmountUnit
  leverage: number
  positionModel: PositionModel
  /** Its price may be missed by `slippage`. */
  closesAbout?: boolean
  /** So many contracts and no others, whatever the price has become: the exchange has said that it takes them. */
  isExact?: boolean
}

/** What the member has asked for. The price that it has become is no other order. */
export const orderFingerprint = ({ side, wish, sums, contract, unit, positionModel, isExact }: Order) =>
  [side, wish, contract.id, unit, positionModel, isExact && sums.contracts] as const

const amountNames = { 1: 'volume', 2: 'amount', 3: 'turnover' } as const

function sizeOf({ sums, unit, contract: { shareNumber }, isExact }: Order) {
  const { contracts, amount = contracts, price } = sums
  if (isExact) return { volume: contracts.toString() }
  return {
    [amountNames[unit]]: restoreRoundedDigits(amount, contracts, unit, { shareNumber, price }).toString(),
  }
}

export function openingOrder(order: Order): OpeningOrder {
  const { side, entry, sums, leverage } = order
  const targets = entry.hasTargets && takesTargets(entry)
  return {
    ...pricesOf(entry, sums),
    contractCoinId: order.contract.id,
    positionModel: order.positionModel,
    couponNo: order.couponNo,
    leverage,
    direction: side === 'BUY' ? 0 : 1,
    ...sizeOf(order),
    takeProfitPrice: (targets && entry.takeProfit) || undefined,
    stopLossPrice: (targets && entry.stopLoss) || undefined,
  }
}

export const closingOrder = ({ side, entry, sums, ...order }: Order): ClosingOrder => ({
  ...pricesOf(entry, order.closesAbout ? { price: worstFor(side, sums.price, order.contract) } : sums),
  contractCoinId: order.contract.id,
  positionModel: order.positionModel,
  couponNo: order.couponNo,
  direction: side === 'BUY' ? 0 : 1,
  volume: sums.contracts.toString(),
})

const worstFor = (side: Side, price: Decimal, { priceScale }: Order['contract']): Decimal =>
  side === 'BUY'
    ? price.times(1 + slippage / 100).toDecimalPlaces(priceScale, Decimal.ROUND_UP)
    : price.times(1 - slippage / 100).toDecimalPlaces(priceScale)

const pricesOf = ({ kind, triggerPrice }: Entry, { price }: Pick<Outcome, 'price'>) => ({
  type: kind,
  entrustPrice: kind === market ? 0 : price.toString(),
  triggerPrice: kind === market ? 0 : kind === trigger ? triggerPrice : undefined,
})
