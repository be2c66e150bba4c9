import { filterCode } from '@common/texts/searchWord'
import { formatDecimal } from '@common/numbers'
import { toDecimalOrZero, Decimal } from '@common/numbers/decimal'
import { baseCoinOf } from '@common/records/pairs'
import type { Ticker } from '@common/records/markets'
import { availableIn, type SpotWallet } from '@common/records/wallets'

/** In USDT, by coin. */
export type Prices = ReadonlyMap<string, number>

/** A coin is worth what its first pair says. */
export function pricesFrom(tickers: readonly Ticker[]): Prices {
  const prices = new Map<string, number>()
  for (const { symbol, usdRate } of tickers) {
    const coin = baseCoinOf(symbol)
    if (usdRate > 0 && !prices.has(coin)) prices.set(coin, usdRate)
  }
  return prices.set('USDT', 1)
}

/** A coin of the spot account, all of it counted. */
export interface Holding {
  wallet: SpotWallet
  whole: Decimal
  free: Decimal
  /** What orders and withdrawals hold. */
  held: Decimal
  /** In USDT; nothing while nobody knows what the coin is worth. */
  price?: number
}

export function holdingsOf(wallets: readonly SpotWallet[], prices?: Prices): Holding[] {
  return wallets.map((wallet) => {
    const free = toDecimalOrZero(availableIn(wallet))
    const held = toDecimalOrZero(wallet.frozenBalance).plus(toDecimalOrZero(wallet.releaseBalance))
    return { wallet, free, held, whole: free.plus(held), price: prices?.get(wallet.coin.unit) }
  })
}

/** What an amount of a coin is worth, in whatever `rate` counts for one USDT. */
export const worthOf = (amount: Decimal, price?: number, rate = 1): Decimal | undefined =>
  price === undefined ? undefined : amount.times(price).times(rate)

/** What all coins are worth together, in USDT. Those without a price add nothing. */
export const sumOf = (holdings: readonly Holding[]): Decimal =>
  holdings.reduce((sum, { whole, price }) => sum.plus(worthOf(whole, price) ?? 0), new Decimal(0))

/** An amount as people read it: cut to the coin's decimals. */
export const coinText = (amount: Decimal, { coin }: Pick<SpotWallet, 'coin'>): string =>
  formatDecimal(amount, coin.quantityScale || 4)

/** Less than this, in the user's currency, puts a coin behind all that are worth something. */
const noticeable = 0.01

/** What can be spent and is worth most comes first, then the largest amounts. */
export function inOrder(holdings: readonly Holding[], rate = 1): Holding[] {
  return holdings
    .map((holding) => ({
      holding,
      value: Number(worthOf(holding.free, holding.price, rate) ?? 0),
      amount: Number(holding.whole),
    }))
    .sort((a, b) => {
      const [isFirst, isSecond] = [a.value > noticeable, b.value > noticeable]
      if (isFirst !== isSecond) return isFirst ? -1 : 1
      return isFirst ? b.value - a.value : b.amount - a.amount
    })
    .map(({ holding }) => holding)
}

/** In USDT: what is worth less counts as small change. */
export const smallChange = 1

export function matching(
  holdings: readonly Holding[],
  { text, hidesSmall }: { text: string; hidesSmall: boolean },
): readonly Holding[] {
  const wanted = filterCode(text).toLowerCase()
  // While prices haven't come nobody can tell what is small.
  const arePricesKnown = holdings.some(
    ({ wallet, price }) => price !== undefined && wallet.coin.unit !== 'USDT',
  )
  return holdings.filter(
    ({ wallet, whole, price }) =>
      wallet.coin.unit.toLowerCase().includes(wanted) &&
      (!hidesSmall || !arePricesKnown || worthOf(whole, price)?.greaterThanOrEqualTo(smallChange)),
  )
}
