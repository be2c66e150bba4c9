import { numberFormat } from '@common/numbers'
import { floatOperate } from '@common/numbers/arithmetic'
import type { BookRow } from '@common/records/markets'
import type { AmountUnit } from '@common/records/orders'
import { type Book, type Group, remakeList } from '../pair/orderBook'

/** A line of the book beside an order form. */
export interface Line {
  price: string
  amount: string
  /** How much can be had up to this price, as a fraction of what the fuller side shows. */
  depth: number
}

export interface BookLook {
  /** Prices are put together in steps of so much. */
  dot: string
  /** Lines a side. Where the book has fewer, the outer ones are empty. */
  length: number
  unit: AmountUnit
  /** Of the coin in one contract. */
  shareNumber: number
  /** Decimals of every amount; contracts show as many as fit. */
  coinScale?: number
}

type Lines = (Line | undefined)[]

/** Both sides from top to bottom: the best prices meet in the middle. */
export function bookLines({ asks, bids }: Book, look: BookLook): { asks: Lines; bids: Lines } {
  const sides = { asks: best(asks, 1, look), bids: best(bids, -1, look) }
  const most = Math.max(total(sides.asks), total(sides.bids)) || 1
  const lines = (groups: Group[]): Lines => {
    let reached = 0
    const shown = groups.map(({ price, amount }) => {
      reached += amount
      return { price, amount: amountText(price, amount, look), depth: reached / most }
    })
    return Array.from({ length: look.length }, (_, place) => shown[place])
  }
  return { asks: lines(sides.asks).toReversed(), bids: lines(sides.bids) }
}

const best = (side: readonly BookRow[], way: 1 | -1, { dot, length }: BookLook) =>
  remakeList(side, dot, way).slice(0, length)

const total = (groups: Group[]) => groups.reduce((sum, { amount }) => sum + amount, 0)

function amountText(price: string, coins: number, { unit, shareNumber, coinScale }: BookLook): string {
  const amount =
    unit === 1
      ? floatOperate('divide', coins, shareNumber)
      : unit === 3
        ? floatOperate('multiply', coins, Number(ungrouped(price)))
        : coins
  const value = amount ?? 0
  if (value >= 1000) return numberFormat(value, { average: true, trimMantissa: coinScale === undefined })
  if (coinScale !== undefined) return numberFormat(value, { decimals: coinScale, trimMantissa: false })
  return numberFormat(value, { decimals: value < 10 ? 5 : 3 })
}

/** A price as forms take it. */
export const ungrouped = (price: string): string => price.replaceAll(',', '')
