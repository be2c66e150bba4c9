/** Which figures stand at which height, in pixels from the top. */
export interface Scale {
  top: number
  bottom: number
  high: number
  low: number
}

export const heightOf = (figure: number, { top, bottom, high, low }: Scale): number =>
  top + ((high - figure) / (high - low)) * (bottom - top)

export const figureAt = (height: number, { top, bottom, high, low }: Scale): number =>
  high - ((height - top) / (bottom - top)) * (high - low)

/**
 * Has all these figures between its edges. What moves by less than the finest digit runs through the middle: such
 * steps mean nothing.
 */
export function scaleFor(figures: readonly number[], top: number, bottom: number, finest: number): Scale {
  let [low, high] = [Infinity, -Infinity]
  for (const figure of figures) {
    if (figure < low) low = figure
    if (figure > high) high = figure
  }
  if (low > high) return { top, bottom, high: 1, low: 0 }
  const margin = high - low < finest ? Math.max(Math.abs(low) / 100, finest) : 0
  return { top, bottom, high: high + margin, low: low - margin }
}

/** Round figures between two heights, at least so far from each other, and never finer than so many decimals. */
export function ticksOf(scale: Scale, from: number, to: number, distance: number, decimals: number) {
  const [least, most] = [figureAt(to, scale), figureAt(from, scale)]
  const wanted = ((scale.high - scale.low) * distance) / (scale.bottom - scale.top)
  const power = 10 ** Math.floor(Math.log10(wanted))
  const round = [1, 2, 5, 10].find((digit) => digit * power >= wanted * (1 - 1e-9)) ?? 10
  const step = Math.max(round * power, 10 ** -decimals)
  const first = Math.ceil(least / step)
  const count = Math.max(Math.floor(most / step) - first + 1, 0)
  return Array.from({ length: count }, (_, at) => (first + at) * step)
}
