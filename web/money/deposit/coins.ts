import type { SpotWallet } from '@common/records/wallets'

export type Coin = SpotWallet['coin']

const byCode = new Intl.Collator().compare

export const depositable = (wallets: readonly SpotWallet[]): Coin[] =>
  wallets
    .map(({ coin }) => coin)
    .filter(({ canRecharge }) => canRecharge === 1)
    .sort((one, other) => byCode(one.unit, other.unit))

/** Finds coins by code or name. Codes with the same first letter come first. */
export function findCoins(coins: readonly Coin[], words: string): readonly Coin[] {
  const wanted = words.toLowerCase()
  if (!wanted) return coins
  const found = coins.filter(({ unit, name, nameCn = '' }) =>
    [unit.toLowerCase(), name.toLowerCase(), nameCn].some((text) => text.includes(wanted)),
  )
  const isNear = ({ unit }: Coin) => unit.charAt(0).toLowerCase() === wanted.charAt(0)
  return [...found.filter(isNear), ...found.filter((coin) => !isNear(coin))]
}

/** Codes without a coin are left out. */
export const coinsNamed = (coins: readonly Coin[], units: readonly string[]): Coin[] =>
  units.flatMap((wanted) => coins.find(({ unit }) => unit === wanted) ?? [])

/** A row of the list: a coin, or the first letter of the following ones. */
export type Line = { letter: string; coin?: undefined } | { coin: Coin; letter?: undefined }

export function linesOf(coins: readonly Coin[]): Line[] {
  const lines: Line[] = []
  let last = ''
  for (const coin of coins) {
    const letter = coin.unit.charAt(0).toUpperCase()
    if (letter !== last) lines.push({ letter })
    last = letter
    lines.push({ coin })
  }
  return lines
}

export const heightOf = ({ coin }: Line): number => (coin ? 60 : 32)

export const distanceTo = (letter: string, lines: readonly Line[]): number =>
  lines
    .slice(
      0,
      lines.findIndex((line) => line.letter === letter),
    )
    .reduce((sum, line) => sum + heightOf(line), 0)

/** Of the popular coins and of the search history. */
export const most = 8

export const withCoin = (history: readonly string[], unit: string): string[] =>
  [unit, ...history.filter((each) => each !== unit)].slice(0, most)
