/** How often a caller was wrong in a row, and until when nothing of his is looked at for that. */
export interface Slips {
  count: number
  restUntil: number
}

/** Whoever guesses has to wait after every fifth slip, each time twice as long. */
const triesAtOnce = 5
const firstRest = 30_000
const longestRest = 60 * 60_000

export const noSlips: Readonly<Slips> = { count: 0, restUntil: 0 }

export function oneMore({ count, restUntil }: Slips, now: number): Slips {
  const more = count + 1
  const round = more / triesAtOnce
  return Number.isInteger(round)
    ? { count: more, restUntil: now + Math.min(longestRest, firstRest * 2 ** (round - 1)) }
    : { count: more, restUntil }
}
