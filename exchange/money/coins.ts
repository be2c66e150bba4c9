/*
 * Builds the lookup for coins and prices on top of the live markets, with the quote coin added to
 * their list. Coins and prices are read anew on each call; the decimal counts are the one thing
 * kept here. Separately, an amount can be formatted together with its coin's code.
 */
import { groupThousands } from '@common/numbers/exact'
import type { Decimal } from 'decimal.js'
import type { Markets } from '../markets'
import { quoteCoin } from '../markets/coinInformation'
import type { Coin } from '../markets/listings'
import { toDecimal } from './amounts'

export type KnownCoin = Pick<Coin, 'code' | 'name'>
export type Coins = ReturnType<typeof createCoinBook>

export function createCoinBook(markets: Pick<Markets, 'coins' | 'coinPrice'>) {
  const all = (): KnownCoin[] => [quoteCoin, ...markets.coins()]
  const price = (code: string): number => markets.coinPrice(code) ?? 0
  const scales = new Map<string, number>()
  return {
    all,
    price,
    byCode: (code = '') => all().find((coin) => coin.code === code.toUpperCase()),
    /** Networks, withdrawals and member transfers identify coins by name. */
    byName: (name = '') => all().find((coin) => coin.name === name),
    /** The smallest step is worth about 0.0001 USDT. It stays fixed when the price moves. */
    decimals(code: string): number {
      // A price of 1 gives 0 + 4 = 4 decimals. At 60,000 the logarithm rounds to 5, and 9 is cut
      // to 8. A price of 0 gives minus infinity, which the lower bound turns into 2.
      const scale = scales.get(code) ?? Math.min(8, Math.max(2, Math.round(Math.log10(price(code))) + 4))
      scales.set(code, scale)
      return scale
    },
  }
}

export const withCoin = (amount: Decimal.Value, { code }: Pick<KnownCoin, 'code'>) =>
  `${groupThousands(toDecimal(amount).toFixed())} ${code}`
