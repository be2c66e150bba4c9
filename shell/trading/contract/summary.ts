import type { Numeric } from '@common/numbers'
import { createDecimal, Decimal, parseTypedAmount } from '@common/numbers/decimal'
import {
  unitToContracts,
  contractsToUnit,
  minAmountIn,
  unitScale,
  type ContractSize,
} from '@common/orders/units'
import type { ContractSymbol, Side } from '@common/records/markets'
import { type AmountUnit, coinUnit } from '@common/records/orders'
import { closingOf } from '../../positions/close/closing'
import { marketOrder, type OrderValues } from '../order'
import type { OrderDraft } from './draft'

export interface OrderContext {
  contract: Pick<ContractSymbol, 'shareNumber' | 'openFee'>
  lastPrice: Numeric
  bestPrice: Record<Side, Numeric | undefined>
  leverage: number
  unit: AmountUnit
  /** The available balance, or the value of the trial coupon, which is always spent in full. */
  funds: Numeric
  isTrial: boolean
  /** The positions that each side closes: buying closes a short. */
  positions: Record<Side, HeldPosition>
}

export interface HeldPosition {
  contracts: Numeric
  openPrice: Numeric
}

export interface SideSummary extends OrderValues {
  /** In the selected unit, like `minAmount`. For trial coupons, `minAmount` is the minimum value in USDT. */
  maxAmount: Decimal
  /** In the selected unit; `undefined` if none was entered. */
  amount?: Decimal
  contracts: Decimal
  /** In USDT. */
  margin?: Decimal
}

export type Summary = Record<Side, SideSummary>

export const createSummary = (draft: OrderDraft, context: OrderContext): Summary => ({
  BUY: createSideSummary('BUY', draft, context),
  SELL: createSideSummary('SELL', draft, context),
})

function createSideSummary(side: Side, draft: OrderDraft, context: OrderContext): SideSummary {
  const { contract, positions, unit } = context
  const price = orderPrice(side, draft, context)
  return draft.isClosing
    ? { price, ...closingOf(draft, { ...positions[side], shareNumber: contract.shareNumber }, unit) }
    : { price, ...summarizeOpening(side, draft, context, price) }
}

function orderPrice(
  side: Side,
  { kind, price, hasBestPrice }: OrderDraft,
  { lastPrice, bestPrice }: OrderContext,
): Decimal {
  const entered = kind === marketOrder ? undefined : hasBestPrice ? bestPrice[side] : price
  return createDecimal(Number(entered) ? (entered ?? lastPrice) : lastPrice)
}

function summarizeOpening(side: Side, draft: OrderDraft, context: OrderContext, price: Decimal) {
  const { contract, lastPrice, leverage, unit, funds, isTrial } = context
  // A sell order below the latest price is filled at that price, which needs more margin.
  const marginPrice = side === 'SELL' && draft.kind !== marketOrder ? Decimal.max(price, lastPrice) : price
  const cost = contractCost(contract, marginPrice, leverage)
  const size = { shareNumber: contract.shareNumber, price }
  const maxAmount = contractsToUnit(maxContracts(funds, cost), unit, size)
  const amount = isTrial ? maxAmount : orderAmount(draft, maxAmount, unit, size)
  const contracts = amount ? unitToContracts(amount, unit, size) : zero
  return {
    maxAmount,
    minAmount: isTrial ? cost.toDecimalPlaces(2, Decimal.ROUND_UP) : minAmountIn(unit, size),
    amount,
    contracts,
    margin: amount && contracts.times(contract.shareNumber).times(price).div(leverage),
  }
}

/** Margin and opening fee of one contract. */
export function contractCost(
  { shareNumber, openFee }: OrderContext['contract'],
  price: Decimal,
  leverage: Numeric,
): Decimal {
  const value = price.times(shareNumber)
  return value.div(leverage).plus(value.times(openFee))
}

export const maxContracts = (funds: Numeric, cost: Decimal): Decimal =>
  cost.greaterThan(0) ? Decimal.max(0, createDecimal(funds).div(cost).floor()) : zero

const zero = new Decimal(0)

function orderAmount(
  draft: OrderDraft,
  maxAmount: Decimal,
  unit: AmountUnit,
  size: ContractSize,
): Decimal | undefined {
  if (!draft.percent) return parseTypedAmount(draft.amount)
  const partOfMax = maxAmount.times(draft.percent).div(100).toDecimalPlaces(unitScale(unit, size.shareNumber))
  // One contract may be many coins. USDT amounts stay exact, as prices move before the order arrives.
  return unit === coinUnit ? contractsToUnit(unitToContracts(partOfMax, unit, size), unit, size) : partOfMax
}
