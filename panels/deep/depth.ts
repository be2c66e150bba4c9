import { numberFormat } from '@common/numbers'
import { floatOperate } from '@common/numbers/arithmetic'
import type { BookRow } from '@common/records/markets'

/** The amounts between the middle of the order book and each price. */
export interface Depth {
  /** Ascending. */
  prices: number[]
  /** One value for each price; null on the other side of the book. */
  bids: (number | null)[]
  asks: (number | null)[]
}

/** Expects both sides with the best price first. */
export function calculateDepth(bids: readonly BookRow[], asks: readonly BookRow[]): Depth {
  return {
    prices: [...bids.toReversed(), ...asks].map(({ price }) => price),
    bids: [...cumulate(bids).toReversed(), ...asks.map(() => null)],
    asks: [...bids.map(() => null), ...cumulate(asks)],
  }
}

function cumulate(side: readonly BookRow[]): number[] {
  let total = 0
  return side.map(({ amount }) => (total = floatOperate('add', total, amount) ?? total))
}

const middleOf = (low: number, high: number) => (floatOperate('add', low, high) ?? 0) / 2

export const formatPrice = (price: number | undefined, decimals: number): string =>
  price ? numberFormat(price, { decimals, trimMantissa: false }) : '0'

export function priceLabels(bids: readonly BookRow[], asks: readonly BookRow[], decimals: number): string[] {
  const [bestBid, bestAsk] = [bids[0]?.price, asks[0]?.price]
  const middle = bestBid && bestAsk ? middleOf(bestBid, bestAsk) : (bestBid ?? bestAsk)
  const lowest = bids.at(-1)?.price ?? bestAsk
  const highest = asks.at(-1)?.price ?? bestBid
  return [lowest, middle, highest].map((price) => formatPrice(price, decimals))
}
