/*
 * Turns an order into the fields that are sent to open or close a position. Both request functions
 * share `priceFields`, but an opening order normally states its size in the selected unit and a
 * closing order in contracts. Price and contracts come from the side's summary, which must belong
 * to the same draft.
 */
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
import { type OrderDraft, canHaveTpSl } from './draft'
import type { SideSummary } from './summary'

/**
 * When a trigger order triggers, the market has often passed its price, where the order would stay open. So it accepts
 * prices down to this much worse.
 */
export const slippagePercent = 2

export interface Order extends ConfirmedOrder {
  side: Side
  draft: OrderDraft
  /** `draft` without suggested values. Identifies a repeated order. */
  userInput: OrderDraft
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

/**
 * Sends a single size field. An entered 0.5 USDT at 500.123 becomes 0.500123, the value of one
 * contract of 0.001 coins, as 0.5 would buy none. Exact orders skip this and send their contracts
 * whatever the unit.
 */
function sizeFields({ values, unit, contract: { shareNumber }, isExact }: Order) {
  const { contracts, amount = contracts, price } = values
  if (isExact) return { volume: contracts.toString() }
  return {
    [amountNames[unit]]: restoreRoundedDigits(amount, contracts, unit, { shareNumber, price }).toString(),
  }
}

/**
 * Empty targets become undefined, and so do those left in the draft of a trigger order.
 */
export function createOpeningOrder(order: Order): OpeningOrder {
  const { side, draft, values, leverage } = order
  const targets = draft.hasTpSl && canHaveTpSl(draft)
  return {
    ...priceFields(draft, values),
    contractCoinId: order.contract.id,
    positionModel: order.positionModel,
    couponNo: order.couponNo,
    leverage,
    direction: side === 'BUY' ? 0 : 1,
    ...sizeFields(order),
    takeProfitPrice: (targets && draft.takeProfit) || undefined,
    stopLossPrice: (targets && draft.stopLoss) || undefined,
  }
}

export const createClosingOrder = ({ side, draft, values, ...order }: Order): ClosingOrder => ({
  ...priceFields(
    draft,
    order.hasSlippage ? { price: worstPrice(side, values.price, order.contract) } : values,
  ),
  contractCoinId: order.contract.id,
  positionModel: order.positionModel,
  couponNo: order.couponNo,
  direction: side === 'BUY' ? 0 : 1,
  volume: values.contracts.toString(),
})

/**
 * Rounds towards the worse price. At a scale of 1, 480.1 becomes 489.702 and then 489.8 for
 * buying, or 470.498 and then 470.4 for selling.
 */
const worstPrice = (side: Side, price: Decimal, { priceScale }: Order['contract']): Decimal =>
  side === 'BUY'
    ? price.times(1 + slippagePercent / 100).toDecimalPlaces(priceScale, Decimal.ROUND_UP)
    : price.times(1 - slippagePercent / 100).toDecimalPlaces(priceScale)

/**
 * Market orders send 0 for both prices, so neither a text left in a field nor slippage affects
 * them. Limit orders leave the trigger price undefined.
 */
const priceFields = ({ kind, triggerPrice }: OrderDraft, { price }: Pick<SideSummary, 'price'>) => ({
  type: kind,
  entrustPrice: kind === marketOrder ? 0 : price.toString(),
  triggerPrice: kind === marketOrder ? 0 : kind === triggerOrder ? triggerPrice : undefined,
})
