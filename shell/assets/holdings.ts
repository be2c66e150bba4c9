/*
 * Joins spot wallets with coin prices, then values, sorts, filters and writes the result.
 * `pricesFrom` makes a map from tickers, `holdingsOf` adds decimal amounts and the price to each
 * wallet, and the other functions work on these holdings without changing them. A price that isn't
 * known stays `undefined` rather than zero, and each function decides what that means for it.
 */
import { filterCode } from '@common/texts/searchWord'
import { formatDecimal } from '@common/numbers'
import { toDecimalOrZero, Decimal } from '@common/numbers/decimal'
import { baseCoinOf } from '@common/records/pairs'
import type { Ticker } from '@common/records/markets'
import { availableIn, type SpotWallet } from '@common/records/wallets'

/** In USDT, by coin. */
export type Prices = ReadonlyMap<string, number>

export function pricesFrom(tickers: readonly Ticker[]): Prices {
  const prices = new Map<string, number>()
  for (const { symbol, usdRate } of tickers) {
    const coin = baseCoinOf(symbol)
    // The first positive rate of a coin wins, so the order of the tickers matters: BTC/USDT at
    // 50,000 followed by BTC/USDC at 1 gives 50,000.
    if (usdRate > 0 && !prices.has(coin)) prices.set(coin, usdRate)
  }
  // Set last, so that it holds against any ticker: USDT is the unit of all these prices.
  return prices.set('USDT', 1)
}

export interface Holding {
  wallet: SpotWallet
  total: Decimal
  available: Decimal
  /**
   * Includes the wallet's `releaseBalance`.
   */
  frozen: Decimal
  /** In USDT; undefined while unknown. */
  price?: number
}

export function holdingsOf(wallets: readonly SpotWallet[], prices?: Prices): Holding[] {
  return wallets.map((wallet) => {
    const available = toDecimalOrZero(availableIn(wallet))
    const frozen = toDecimalOrZero(wallet.frozenBalance).plus(toDecimalOrZero(wallet.releaseBalance))
    return { wallet, available, frozen, total: available.plus(frozen), price: prices?.get(wallet.coin.unit) }
  })
}

/** `rate`: units of the target currency for one USDT. */
export const worthOf = (amount: Decimal, price?: number, rate = 1): Decimal | undefined =>
  price === undefined ? undefined : amount.times(price).times(rate)

/** In USDT. */
export const totalWorth = (holdings: readonly Holding[]): Decimal =>
  holdings.reduce((sum, { total, price }) => sum.plus(worthOf(total, price) ?? 0), new Decimal(0))

/**
 * A scale that is 0 or missing gives four decimals.
 */
export const coinText = (amount: Decimal, { coin }: Pick<SpotWallet, 'coin'>): string =>
  formatDecimal(amount, coin.quantityScale || 4)

/** Coins worth less than this, in the user's currency, are sorted last. */
const minSortedWorth = 0.01

/**
 * Returns a new array. Worth is taken from the available amount alone, so a coin that is entirely
 * frozen counts as worthless here.
 */
export function sortByWorth(holdings: readonly Holding[], rate = 1): Holding[] {
  return holdings
    .map((holding) => ({
      holding,
      value: Number(worthOf(holding.available, holding.price, rate) ?? 0),
      amount: Number(holding.total),
    }))
    .sort((a, b) => {
      // A coin worth exactly the limit belongs to the last group. The first group goes by worth,
      // the last by total amount, because coins without a price have no worth to compare.
      const [isFirst, isSecond] = [a.value > minSortedWorth, b.value > minSortedWorth]
      if (isFirst !== isSecond) return isFirst ? -1 : 1
      return isFirst ? b.value - a.value : b.amount - a.amount
    })
    .map(({ holding }) => holding)
}

/**
 * In USDT, unlike the limit for sorting, which is in the user's currency.
 */
export const smallBalanceUsdt = 1

export function filterHoldings(
  holdings: readonly Holding[],
  { text, hidesSmall }: { text: string; hidesSmall: boolean },
): readonly Holding[] {
  const searched = filterCode(text).toLowerCase()
  // Without prices no coin counts as small.
  const arePricesKnown = holdings.some(
    ({ wallet, price }) => price !== undefined && wallet.coin.unit !== 'USDT',
  )
  // The total counts here, frozen amounts included: 10 DOGE at 0.1 are worth exactly 1 and stay,
  // 9.9 are hidden. Once prices are known, a coin without one is hidden too, since its worth is
  // `undefined`.
  return holdings.filter(
    ({ wallet, total, price }) =>
      wallet.coin.unit.toLowerCase().includes(searched) &&
      (!hidesSmall || !arePricesKnown || worthOf(total, price)?.greaterThanOrEqualTo(smallBalanceUsdt)),
  )
}
