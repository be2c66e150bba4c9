import { numberFormat } from '@common/numbers'
import { floatOperate } from '@common/numbers/arithmetic'
import type { BookRow } from '@common/records/markets'

/** A book as it is drawn: how much waits between the middle and each of its prices. */
export interface Depth {
  /** Rising. */
  prices: number[]
  /** One value for each price; null on the other side of the middle. */
  bids: (number | null)[]
  asks: (number | null)[]
}

/** Both sides come with the best price first. */
export function depthOf(bids: readonly BookRow[], asks: readonly BookRow[]): Depth {
  return {
    prices: [...bids.toReversed(), ...asks].map(({ price }) => price),
    bids: [...sums(bids).toReversed(), ...asks.map(() => null)],
    asks: [...bids.map(() => null), ...sums(asks)],
  }
}

function sums(side: readonly BookRow[]): number[] {
  let sum = 0
  return side.map(({ amount }) => (sum = floatOperate('add', sum, amount) ?? sum))
}

const half = (low: number, high: number) => (floatOperate('add', low, high) ?? 0) / 2

/** A price with all decimals of its pair. What isn't there is 0. */
export const priceText = (price: number | undefined, decimals: number): string =>
  price ? numberFormat(price, { decimals, trimMantissa: false }) : '0'

/** Lowest price, the middle between the best bid and the best ask, highest price. */
export function priceRow(bids: readonly BookRow[], asks: readonly BookRow[], decimals: number): string[] {
  const [bestBid, bestAsk] = [bids[0]?.price, asks[0]?.price]
  const middle = bestBid && bestAsk ? half(bestBid, bestAsk) : (bestBid ?? bestAsk)
  const lowest = bids.at(-1)?.price ?? bestAsk
  const highest = asks.at(-1)?.price ?? bestBid
  return [lowest, middle, highest].map((price) => priceText(price, decimals))
}
