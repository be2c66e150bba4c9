import type { Thumb } from '@common/records/markets'

/** The last 24 hours of a pair, as the price header shows them. */
export interface PriceObject {
  /** In percent, with two decimals. */
  RiseAndFall: string
  maxPrice: number
  minPrice: number
  /** In the base coin. */
  volume: number
  /** In USD. */
  turnover: number
  /** In USDT. */
  currentPrice: number
  markPrice: number
}

export const priceObjectOf = ({ chg, high, low, volume, turnover, usdRate, close }: Thumb): PriceObject => ({
  RiseAndFall: (Math.round(chg * 10_000) / 100 || 0).toFixed(2), // never "-0.00"
  maxPrice: high,
  minPrice: low,
  volume,
  turnover,
  currentPrice: usdRate,
  markPrice: close,
})
