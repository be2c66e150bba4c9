/*
 * Turns the raw asks and bids into the rows shown beside an order form. Each side is grouped by
 * price step and cut to the visible length, and only then are totals taken, so depth compares what
 * is on screen. Amounts stay in coins while they are summed and are converted to the chosen unit
 * only as text.
 */
import { numberFormat } from '@common/numbers'
import { floatOperate } from '@common/numbers/arithmetic'
import type { BookRow } from '@common/records/markets'
import { type AmountUnit, contractsUnit, usdtUnit } from '@common/records/orders'
import { type Book, type Group, remakeList } from '../pair/orderBook'

export interface PriceLevel {
  /**
   * Grouped for display, as in '65,430'; `Number` gives NaN for that until the commas are removed.
   */
  price: string
  amount: string
  /** The total amount up to this price, as a fraction of the larger side. */
  depth: number
}

export interface BookOptions {
  priceStep: string
  /** Rows per side. Missing ones are `undefined`. */
  length: number
  unit: AmountUnit
  /**
   * Coins in one contract. Amounts are divided by it when the unit is contracts.
   */
  shareNumber: number
  /** Decimals of all amounts. Contracts show as many as fit. */
  coinScale?: number
}

type Levels = (PriceLevel | undefined)[]

/** From top to bottom, with the best prices in the middle. */
export function createBookLevels({ asks, bids }: Book, options: BookOptions): { asks: Levels; bids: Levels } {
  const sides = { asks: bestGroups(asks, 1, options), bids: bestGroups(bids, -1, options) }
  // With both sides empty the total is 0; dividing by 1 instead keeps depth from becoming NaN.
  const maxTotal = Math.max(total(sides.asks), total(sides.bids)) || 1
  const toLevels = (groups: Group[]): Levels => {
    // Runs from the best price outwards, so depth never falls along a side and reaches 1 at the
    // last group of the fuller one.
    let sum = 0
    const levels = groups.map(({ price, amount }) => {
      sum += amount
      return { price, amount: amountText(price, amount, options), depth: sum / maxTotal }
    })
    // Pads to the full length with `undefined`, so the number of rows stays the same when the book
    // is thin.
    return Array.from({ length: options.length }, (_, index) => levels[index])
  }
  // Asks are reversed after padding, which puts the empty rows at the top and the best ask next to
  // the best bid.
  return { asks: toLevels(sides.asks).toReversed(), bids: toLevels(sides.bids) }
}

const bestGroups = (side: readonly BookRow[], direction: 1 | -1, { priceStep, length }: BookOptions) =>
  remakeList(side, priceStep, direction).slice(0, length)

const total = (groups: Group[]) => groups.reduce((sum, { amount }) => sum + amount, 0)

function amountText(price: string, coins: number, { unit, shareNumber, coinScale }: BookOptions): string {
  const amount =
    unit === contractsUnit
      ? floatOperate('divide', coins, shareNumber)
      : unit === usdtUnit
        ? floatOperate('multiply', coins, Number(removeGrouping(price)))
        : coins
  // Counts a calculation that yields no value as 0.
  const value = amount ?? 0
  // Tested after conversion, so the unit decides: 1200 becomes '1.2K', or '1.20K' when `coinScale`
  // is set.
  if (value >= 1000) return numberFormat(value, { average: true, trimMantissa: coinScale === undefined })
  if (coinScale !== undefined) return numberFormat(value, { decimals: coinScale, trimMantissa: false })
  // Small amounts get more decimals: 1.123456 shows as '1.12345', 999.9999 as '999.999'.
  return numberFormat(value, { decimals: value < 10 ? 5 : 3 })
}

export const removeGrouping = (price: string): string => price.replaceAll(',', '')
