/*
 * Turns the wallets into the lists of the coin chooser. depositableCoins filters and sorts by
 * code, findCoins keeps that order within its two groups, and groupByLetter relies on it to put a
 * letter row before each run of coins.
 */
import type { SpotWallet } from '@common/records/wallets'

export type Coin = SpotWallet['coin']

const byCode = new Intl.Collator().compare

export const depositableCoins = (wallets: readonly SpotWallet[]): Coin[] =>
  wallets
    .map(({ coin }) => coin)
    .filter(({ canRecharge }) => canRecharge === 1)
    .sort((one, other) => byCode(one.unit, other.unit))

export function findCoins(coins: readonly Coin[], search: string): readonly Coin[] {
  const query = search.toLowerCase()
  if (!query) return coins
  const matches = coins.filter(({ unit, name, nameCn = '' }) =>
    [unit.toLowerCase(), name.toLowerCase(), nameCn].some((text) => text.includes(query)),
  )
  // Matches that begin with the query's first letter go first, so "bt" lists BTC before AIXBT.
  const hasSameInitial = ({ unit }: Coin) => unit.charAt(0).toLowerCase() === query.charAt(0)
  return [...matches.filter(hasSameInitial), ...matches.filter((coin) => !hasSameInitial(coin))]
}

/**
 * The result follows the order of units, and a code without a coin is dropped.
 */
export const coinsWithCodes = (coins: readonly Coin[], units: readonly string[]): Coin[] =>
  units.flatMap((code) => coins.find(({ unit }) => unit === code) ?? [])

export type CoinRow = { letter: string; coin?: undefined } | { coin: Coin; letter?: undefined }

export function groupByLetter(coins: readonly Coin[]): CoinRow[] {
  const rows: CoinRow[] = []
  let last = ''
  for (const coin of coins) {
    const letter = coin.unit.charAt(0).toUpperCase()
    // Compares with the previous coin only, so unsorted input would repeat letters; BTC and bZx
    // share one B.
    if (letter !== last) rows.push({ letter })
    last = letter
    rows.push({ coin })
  }
  return rows
}

/**
 * letterOffsetPx adds these up, so the drawn rows must have the same heights.
 */
export const rowHeightPx = ({ coin }: CoinRow): number => (coin ? 60 : 32)

export const letterOffsetPx = (letter: string, rows: readonly CoinRow[]): number =>
  rows
    .slice(
      0,
      rows.findIndex((row) => row.letter === letter),
    )
    .reduce((sum, row) => sum + rowHeightPx(row), 0)

/** Of the popular coins and of the search history. */
export const maxSuggestions = 8

export const addToHistory = (history: readonly string[], unit: string): string[] =>
  [unit, ...history.filter((each) => each !== unit)].slice(0, maxSuggestions)
