import type { Pair } from '@common/records/markets'

export const isBlank = (text: string): boolean => !text.trim()

/** The pairs whose base coin holds the typed text, in their order. A blank text is in none of them. */
export function pairsWith(pairs: readonly Pair[], text: string): readonly Pair[] {
  const word = text.toUpperCase()
  return pairs.filter((pair) => {
    const at = pair.indexOf(word)
    return at >= 0 && at + word.length <= pair.indexOf('/')
  })
}

interface Piece {
  text: string
  isMatch: boolean
}

/** A coin's name in pieces, so that the typed text can be lit wherever it stands in it. */
export function piecesOf(coin: string, text: string): Piece[] {
  const word = text.toUpperCase()
  if (!word) return [{ text: coin, isMatch: false }]
  return coin
    .split(word)
    .flatMap((rest, place) => [
      { text: place ? word : '', isMatch: true },
      { text: rest, isMatch: false },
    ])
    .filter((piece) => piece.text)
}
