/*
 * Finds pairs by their base coin and splits a coin's name into matching and other parts for
 * highlighting. Both functions expect names in capitals.
 */
import type { Pair } from '@common/records/markets'

export const isBlank = (text: string): boolean => !text.trim()

export function findPairs(pairs: readonly Pair[], text: string): readonly Pair[] {
  const searchText = text.toUpperCase()
  return pairs.filter((pair) => {
    const index = pair.indexOf(searchText)
    // The match must end before the slash: "btc/" has length 4 in BTC/USDT, where the slash is at
    // 3. Looking at the first match is enough, as later ones end even further right.
    return index >= 0 && index + searchText.length <= pair.indexOf('/')
  })
}

interface NamePart {
  text: string
  isMatch: boolean
}

export function splitMatches(coin: string, text: string): NamePart[] {
  const searchText = text.toUpperCase()
  if (!searchText) return [{ text: coin, isMatch: false }]
  // Splitting XTXT by XT leaves three empty parts. A match goes before each part but the first,
  // and the filter drops the empty pieces, leaving [XT][XT].
  return coin
    .split(searchText)
    .flatMap((part, index) => [
      { text: index ? searchText : '', isMatch: true },
      { text: part, isMatch: false },
    ])
    .filter((part) => part.text)
}
