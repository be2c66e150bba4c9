import { toDecimal } from '../money/amounts'
import type { Coins, KnownCoin } from '../money/coins'
import type { Decimal } from 'decimal.js'

/** Annual rate, promotional extra, term in days (0: flexible), total available in USDT. */
type ProductRow = readonly [code: string, apy: number, gap: number, term: number, stock: number]

const rows: readonly ProductRow[] = [
  ['USDT', 0.0512, 0.003, 0, 5_000_000],
  ['USDC', 0.0465, 0, 0, 2_000_000],
  ['BTC', 0.0085, 0, 0, 3_000_000],
  ['ETH', 0.0236, 0, 0, 3_000_000],
  ['SOL', 0.0574, 0, 0, 1_000_000],
  ['XRP', 0.0118, 0, 0, 500_000],
  ['BNB', 0.0062, 0, 0, 500_000],
  ['TRX', 0.0341, 0, 0, 500_000],
  ['DOT', 0.0982, 0, 0, 300_000],
  ['ATOM', 0.1247, 0, 0, 300_000],
  ['ADA', 0.0193, 0, 0, 300_000],
  ['DOGE', 0.0074, 0, 0, 300_000],
  ['USDT', 0.0745, 0.012, 7, 400_000],
  ['USDT', 0.0786, 0, 30, 1_000_000],
  ['USDT', 0.0824, 0, 90, 1_000_000],
  ['BTC', 0.0136, 0, 30, 800_000],
  ['BTC', 0.0162, 0, 90, 800_000],
  ['ETH', 0.0318, 0, 30, 800_000],
  ['SOL', 0.0692, 0, 30, 400_000],
  ['DOT', 0.1285, 0, 60, 200_000],
]

export interface Product {
  readonly id: number
  readonly coin: KnownCoin
  readonly apy: number
  readonly gap: number
  /** In days; 0 for flexible products. */
  readonly term: number
  /** Limits of one subscription. */
  readonly min: Decimal
  readonly max: Decimal
  readonly size: Decimal
  remaining: Decimal
}

export function createProducts(coins: Coins): Product[] {
  return rows.flatMap(([code, apy, gap, term, stock], place) => {
    const coin = coins.byCode(code)
    if (!coin) return []
    const worth = (usdt: number) => toDecimal((usdt / coins.price(code)).toPrecision(1))
    const size = worth(stock)
    return {
      id: place + 1,
      coin,
      apy,
      gap,
      term,
      min: worth(10),
      max: term ? worth(50_000) : toDecimal(0),
      size,
      remaining: size,
    }
  })
}
