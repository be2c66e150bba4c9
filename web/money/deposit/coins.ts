import type { SpotWallet } from '@common/records/wallets'

export type Coin = SpotWallet['coin']

const byCode = new Intl.Collator().compare

/** The coins that can be deposited now, in the order of their codes. */
export const depositable = (wallets: readonly SpotWallet[]): Coin[] =>
  wallets
    .map(({ coin }) => coin)
    .filter(({ canRecharge }) => canRecharge === 1)
    .sort((one, other) => byCode(one.unit, other.unit))

/** Coins whose code or name holds the words, first those below the letter that the words begin with. */
export function findCoins(coins: readonly Coin[], words: string): readonly Coin[] {
  const wanted = words.toLowerCase()
  if (!wanted) return coins
  const found = coins.filter(({ unit, name, nameCn = '' }) =>
    [unit.toLowerCase(), name.toLowerCase(), nameCn].some((text) => text.includes(wanted)),
  )
  const isNear = ({ unit }: Coin) => unit.charAt(0).toLowerCase() === wanted.charAt(0)
  return [...found.filter(isNear), ...found.filter((coin) => !isNear(coin))]
}

/** The coins of these codes, in the order of the codes; what can't be deposited is left out. */
export const coinsNamed = (coins: readonly Coin[], units: readonly string[]): Coin[] =>
  units.flatMap((wanted) => coins.find(({ unit }) => unit === wanted) ?? [])

/** A line of the long list: a coin, or the letter that the ones below it begin with. */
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

/** In pixels. */
export const heightOf = ({ coin }: Line): number => (coin ? 60 : 32)

/** How far below the beginning of the list a letter stands, in pixels. */
export const distanceTo = (letter: string, lines: readonly Line[]): number =>
  lines
    .slice(
      0,
      lines.findIndex((line) => line.letter === letter),
    )
    .reduce((sum, line) => sum + heightOf(line), 0)

/** So many codes are offered above the list, and remembered. */
export const most = 8

/** Puts a code first; the oldest one makes room. */
export const withCoin = (history: readonly string[], unit: string): string[] =>
  [unit, ...history.filter((each) => each !== unit)].slice(0, most)
