import type { Ticker } from '@common/records/markets'
import { changeOf } from '../markets/pairs'

/** The 24-hour data of a pair. */
interface PriceObject {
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

export const createPriceObject = ({
  chg,
  high,
  low,
  volume,
  turnover,
  usdRate,
  close,
}: Ticker): PriceObject => ({
  RiseAndFall: changeOf({ chg }).toFixed(2),
  maxPrice: high,
  minPrice: low,
  volume,
  turnover,
  currentPrice: usdRate,
  markPrice: close,
})
