import type { Decimal } from 'decimal.js'
import type { Markets } from '../markets'
import { quoteCoin } from '../markets/coinInformation'
import type { Coin } from '../markets/listings'
import { exact } from './amounts'

export type KnownCoin = Pick<Coin, 'code' | 'name'>
export type Coins = ReturnType<typeof coinBook>

/** Every coin that members can own: those with a spot pair, and the one that all pairs are quoted in. */
export function coinBook(markets: Pick<Markets, 'coins' | 'coinPrice'>) {
  const all = (): KnownCoin[] => [quoteCoin, ...markets.coins()]
  const price = (code: string): number => markets.coinPrice(code) ?? 0
  const scales = new Map<string, number>()
  return {
    all,
    price,
    byCode: (code = '') => all().find((coin) => coin.code === code.toUpperCase()),
    /** Networks, withdrawals and transfers between members go by it. */
    byName: (name = '') => all().find((coin) => coin.name === name),
    /** The smallest step of an amount is worth about a hundredth of a cent, and stays when the price moves. */
    decimals(code: string): number {
      const known = scales.get(code) ?? Math.min(8, Math.max(2, Math.round(Math.log10(price(code))) + 4))
      scales.set(code, known)
      return known
    },
  }
}

/** "0.00001 BTC" */
export const withCoin = (amount: Decimal.Value, { code }: KnownCoin) => `${exact(amount).toFixed()} ${code}`
