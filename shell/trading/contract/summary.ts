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
import type { AmountUnit } from '@common/records/orders'
import { type Entry, market } from './entry'
import { closingOf } from '../../positions/close/closing'
import type { Sums } from '../order'

/** What market and account say about an order. */
export interface OrderContext {
  contract: Pick<ContractSymbol, 'shareNumber' | 'openFee'>
  lastPrice: Numeric
  /** What a trader who buys or sells now gets. */
  bestPrice: Record<Side, Numeric | undefined>
  leverage: number
  unit: AmountUnit
  /** What the account can spend, or the worth of the trial coupon: that one is always spent whole. */
  funds: Numeric
  isTrial: boolean
  /** What can be closed, by the side that closes it: buying closes a short. */
  held: Record<Side, Held>
}

export interface Held {
  contracts: Numeric
  openPrice: Numeric
}

/** What comes of an entry that is sent as a purchase, or as a sale. */
export interface Outcome extends Sums {
  /** In the chosen unit, as the least. A trial coupon has to pay at least so much USDT. */
  most: Decimal
  /** What is ordered, in the chosen unit; nothing while no amount is entered. */
  amount?: Decimal
  /** The same in whole contracts. */
  contracts: Decimal
  /** What opening these contracts ties up, in USDT. */
  margin?: Decimal
}

export type Summary = Record<Side, Outcome>

export const summaryOf = (entry: Entry, situation: OrderContext): Summary => ({
  BUY: outcomeOf('BUY', entry, situation),
  SELL: outcomeOf('SELL', entry, situation),
})

function outcomeOf(side: Side, entry: Entry, situation: OrderContext): Outcome {
  const { contract, held, unit } = situation
  const price = priceOf(side, entry, situation)
  return entry.closes
    ? { price, ...closingOf(entry, { ...held[side], shareNumber: contract.shareNumber }, unit) }
    : { price, ...opening(side, entry, situation, price) }
}

/** The typed price or, without one, the latest. */
function priceOf(
  side: Side,
  { kind, price, takesBest }: Entry,
  { lastPrice, bestPrice }: OrderContext,
): Decimal {
  const asked = kind === market ? undefined : takesBest ? bestPrice[side] : price
  return createDecimal(Number(asked) ? (asked ?? lastPrice) : lastPrice)
}

function opening(side: Side, entry: Entry, situation: OrderContext, price: Decimal) {
  const { contract, lastPrice, leverage, unit, funds, isTrial } = situation
  // A sale below the latest price is filled at a better one, and needs the margin for that.
  const dearest = side === 'SELL' && entry.kind !== market ? Decimal.max(price, lastPrice) : price
  const cost = costOfOne(contract, dearest, leverage)
  const share = { shareNumber: contract.shareNumber, price }
  const most = contractsToUnit(mostContracts(funds, cost), unit, share)
  const amount = isTrial ? most : amountOf(entry, most, unit, share)
  const contracts = amount ? unitToContracts(amount, unit, share) : none
  return {
    most,
    least: isTrial ? cost.toDecimalPlaces(2, Decimal.ROUND_UP) : minAmountIn(unit, share),
    amount,
    contracts,
    margin: amount && contracts.times(contract.shareNumber).times(price).div(leverage),
  }
}

/** Opening takes the margin and the fee. */
export function costOfOne(
  { shareNumber, openFee }: OrderContext['contract'],
  price: Decimal,
  leverage: Numeric,
): Decimal {
  const worth = price.times(shareNumber)
  return worth.div(leverage).plus(worth.times(openFee))
}

export const mostContracts = (funds: Numeric, cost: Decimal): Decimal =>
  cost.greaterThan(0) ? Decimal.max(0, createDecimal(funds).div(cost).floor()) : none

const none = new Decimal(0)

function amountOf(entry: Entry, most: Decimal, unit: AmountUnit, share: ContractSize): Decimal | undefined {
  if (!entry.percent) return parseTypedAmount(entry.amount)
  const part = most.times(entry.percent).div(100).toDecimalPlaces(unitScale(unit, share.shareNumber))
  // One contract may be a hundred coins. USDT are left as they are: prices move before the order arrives.
  return unit === 2 ? contractsToUnit(unitToContracts(part, unit, share), unit, share) : part
}
