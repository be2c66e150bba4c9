import type { ClosingOrder, OpeningOrder } from '@common/backend/contracts'
import { Decimal } from '@common/numbers/decimal'
import { restoreRoundedDigits } from '@common/orders/units'
import type { ContractSymbol, Side } from '@common/records/markets'
import {
  type AmountUnit,
  type PositionModel,
  contractsUnit,
  coinUnit,
  usdtUnit,
} from '@common/records/orders'
import { marketOrder, triggerOrder, type ConfirmedOrder } from '../order'
import { type Entry, canHaveTpSl } from './entry'
import type { SideSummary } from './summary'

/**
 * When a trigger order triggers, the market has often passed its price, where the order would stay open. So it accepts
 * prices down to this much worse.
 */
export const slippagePercent = 2

export interface Order extends ConfirmedOrder {
  side: Side
  entry: Entry
  /** `entry` without suggested values. Identifies a repeated order. */
  userInput: Entry
  values: SideSummary
  contract: Pick<ContractSymbol, 'id' | 'symbol' | 'coinSymbol' | 'baseSymbol' | 'shareNumber' | 'priceScale'>
  unit: AmountUnit
  leverage: number
  positionModel: PositionModel
  hasSlippage?: boolean
  /** Orders this number of contracts at any price, as offered by the exchange. */
  isExact?: boolean
}

/** A changed market price doesn't make it another order. */
export const orderFingerprint = ({
  side,
  userInput,
  values,
  contract,
  unit,
  positionModel,
  isExact,
}: Order) => [side, userInput, contract.id, unit, positionModel, isExact && values.contracts] as const

const amountNames = { [contractsUnit]: 'volume', [coinUnit]: 'amount', [usdtUnit]: 'turnover' } as const

function sizeFields({ values, unit, contract: { shareNumber }, isExact }: Order) {
  const { contracts, amount = contracts, price } = values
  if (isExact) return { volume: contracts.toString() }
  return {
    [amountNames[unit]]: restoreRoundedDigits(amount, contracts, unit, { shareNumber, price }).toString(),
  }
}

export function createOpeningOrder(order: Order): OpeningOrder {
  const { side, entry, values, leverage } = order
  const targets = entry.hasTpSl && canHaveTpSl(entry)
  return {
    ...priceFields(entry, values),
    contractCoinId: order.contract.id,
    positionModel: order.positionModel,
    couponNo: order.couponNo,
    leverage,
    direction: side === 'BUY' ? 0 : 1,
    ...sizeFields(order),
    takeProfitPrice: (targets && entry.takeProfit) || undefined,
    stopLossPrice: (targets && entry.stopLoss) || undefined,
  }
}

export const createClosingOrder = ({ side, entry, values, ...order }: Order): ClosingOrder => ({
  ...priceFields(
    entry,
    order.hasSlippage ? { price: worstPrice(side, values.price, order.contract) } : values,
  ),
  contractCoinId: order.contract.id,
  positionModel: order.positionModel,
  couponNo: order.couponNo,
  direction: side === 'BUY' ? 0 : 1,
  volume: values.contracts.toString(),
})

const worstPrice = (side: Side, price: Decimal, { priceScale }: Order['contract']): Decimal =>
  side === 'BUY'
    ? price.times(1 + slippagePercent / 100).toDecimalPlaces(priceScale, Decimal.ROUND_UP)
    : price.times(1 - slippagePercent / 100).toDecimalPlaces(priceScale)

const priceFields = ({ kind, triggerPrice }: Entry, { price }: Pick<SideSummary, 'price'>) => ({
  type: kind,
  entrustPrice: kind === marketOrder ? 0 : price.toString(),
  triggerPrice: kind === marketOrder ? 0 : kind === triggerOrder ? triggerPrice : undefined,
})
