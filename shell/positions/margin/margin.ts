/*
 * Works out what adding or removing margin does to an isolated position: the most that can be
 * moved, the new margin and the new liquidation price. marginChange combines these for the form,
 * while percentOf and amountAt translate between its text and the slider.
 */
import type { Numeric } from '@common/numbers'
import { createDecimal, Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { PositionEntry } from '../position'

interface MarginEntry {
  isAdding: boolean
  amount: string
}

interface MarginChange {
  max: Decimal
  amount?: Decimal
  margin: Decimal
  /** The new liquidation price. Undefined if there is none, or until the closing fee is known. */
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

const decimals = 4
/**
 * Kept above the reserve, so that removing the maximum doesn't leave the position exactly at
 * liquidation.
 */
const minRemaining = 0.0001

export function marginChange(
  { isAdding, amount: typedAmount }: MarginEntry,
  position: Position,
  { balance, closeFee }: { balance: Numeric; closeFee?: Numeric },
): MarginChange {
  const coins = createDecimal(position.position).times(position.shareNumber)
  const openValue = coins.times(position.openPrice)
  const amount = parseTypedAmount(typedAmount)
  const change = amount ?? new Decimal(0)
  // Not limited to max: a larger amount is calculated as typed.
  const margin = createDecimal(position.margin).plus(isAdding ? change : change.negated())
  return {
    max: Decimal.max(
      0,
      isAdding ? balance : removableMargin(position, coins, openValue, closeFee),
    ).toDecimalPlaces(decimals),
    amount,
    margin,
    forcePrice:
      closeFee === undefined ? undefined : forcePriceOf(position, coins, openValue, margin, closeFee),
  }
}

/** The initial margin stays in the position, and so does what it needs to avoid a liquidation. */
function removableMargin(
  { margin, leverage, pl, price, maintenanceMarginRate }: Position,
  coins: Decimal,
  openValue: Decimal,
  closeFee: Numeric = 0,
): Decimal {
  // What closing at the current price would need: the maintenance margin and the fee. Until the
  // fee is known it counts as 0, so the maximum may drop a little once it arrives.
  const reserve = coins.times(price).times(createDecimal(maintenanceMarginRate).plus(closeFee))
  const excess = createDecimal(margin).plus(pl).minus(reserve)
  // A gain raises only the second bound, so it never frees any of the initial margin.
  return Decimal.min(createDecimal(margin).minus(openValue.div(leverage)), excess.minus(minRemaining))
}

export function percentOf(typedAmount: string, max: Decimal): number {
  const amount = parseTypedAmount(typedAmount)
  // A maximum of 0 would mean dividing by zero.
  if (!amount || max.isZero()) return 0
  return Decimal.min(100, amount.times(100).div(max).floor()).toNumber()
}

/**
 * 0% empties the field instead of writing 0 into it.
 */
export const amountAt = (max: Decimal, percent: number): string =>
  percent ? max.times(percent).div(100).toDecimalPlaces(decimals).toString() : ''

/** The price at which the remaining margin only covers the closing fee and the maintenance margin. */
function forcePriceOf(
  { direction, maintenanceMarginRate, priceScale }: Position,
  coins: Decimal,
  openValue: Decimal,
  margin: Decimal,
  closeFee: Numeric,
): Decimal | undefined {
  // A long is liquidated where margin + coins × price - openValue equals coins × price ×
  // reserveRate. Solved for the price, this gives the first formula; a short has the signs of
  // value and price swapped.
  const reserveRate = createDecimal(maintenanceMarginRate).plus(closeFee)
  const price =
    direction === 'BUY'
      ? openValue.minus(margin).div(coins.times(new Decimal(1).minus(reserveRate)))
      : openValue.plus(margin).div(coins.times(reserveRate.plus(1)))
  // A long whose margin covers its open value has no such price, and without coins the division
  // has no finite result.
  return price.greaterThan(0) && price.isFinite()
    ? price.toDecimalPlaces(Math.max(decimals, priceScale))
    : undefined
}
