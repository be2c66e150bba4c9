import type { Numeric } from '@common/numbers'
import { createDecimal, Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { PositionEntry } from '../position'

interface MarginEntry {
  /** Adds to the margin, or takes from it. */
  adds: boolean
  /** In USDT, as it stands in the field. */
  amount: string
}

interface MarginChange {
  /** The most that can be added or taken, in USDT. */
  most: Decimal
  amount?: Decimal
  margin: Decimal
  /** Liquidation price with that margin. Nothing when there is none, or the fee of closing isn't known yet. */
  forcePrice?: Decimal
}

type Position = Pick<
  PositionEntry,
  | 'direction'
  | 'position'
  | 'openPrice'
  | 'shareNumber'
  | 'margin'
  | 'leverage'
  | 'maintenanceMarginRate'
  | 'priceScale'
  | 'price'
  | 'pl'
>

const scale = 4
const least = 0.0001

/** What a position is left with after some of its margin was added or taken. */
export function marginChange(
  { adds, amount: typed }: MarginEntry,
  position: Position,
  { balance, closeFee }: { balance: Numeric; closeFee?: Numeric },
): MarginChange {
  const coins = createDecimal(position.position).times(position.shareNumber)
  const worth = coins.times(position.openPrice)
  const amount = parseTypedAmount(typed)
  const change = amount ?? new Decimal(0)
  const margin = createDecimal(position.margin).plus(adds ? change : change.negated())
  return {
    most: Decimal.max(0, adds ? balance : spareOf(position, coins, worth, closeFee)).toDecimalPlaces(scale),
    amount,
    margin,
    forcePrice: closeFee === undefined ? undefined : forcePriceOf(position, coins, worth, margin, closeFee),
  }
}

/** What a position was opened with stays in it, and what it needs at this price not to be liquidated. */
function spareOf(
  { margin, leverage, pl, price, maintenanceMarginRate }: Position,
  coins: Decimal,
  worth: Decimal,
  closeFee: Numeric = 0,
): Decimal {
  const reserve = coins.times(price).times(createDecimal(maintenanceMarginRate).plus(closeFee))
  const left = createDecimal(margin).plus(pl).minus(reserve)
  return Decimal.min(createDecimal(margin).minus(worth.div(leverage)), left.minus(least))
}

/** How much of what can be moved an amount is, in whole percent. */
export function shareOf(typed: string, most: Decimal): number {
  const amount = parseTypedAmount(typed)
  if (!amount || most.isZero()) return 0
  return Decimal.min(100, amount.times(100).div(most).floor()).toNumber()
}

/** That share, as it stands in the field. */
export const partOf = (most: Decimal, percent: number): string =>
  percent ? most.times(percent).div(100).toDecimalPlaces(scale).toString() : ''

/** Where losses have eaten the margin down to what closing costs and the exchange wants to see. */
function forcePriceOf(
  { direction, maintenanceMarginRate, priceScale }: Position,
  coins: Decimal,
  worth: Decimal,
  margin: Decimal,
  closeFee: Numeric,
): Decimal | undefined {
  const kept = createDecimal(maintenanceMarginRate).plus(closeFee)
  const price =
    direction === 'BUY'
      ? worth.minus(margin).div(coins.times(new Decimal(1).minus(kept)))
      : worth.plus(margin).div(coins.times(kept.plus(1)))
  return price.greaterThan(0) && price.isFinite()
    ? price.toDecimalPlaces(Math.max(scale, priceScale))
    : undefined
}
