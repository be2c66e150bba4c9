/** Maps values to heights in pixels from the top. */
export interface Scale {
  top: number
  bottom: number
  high: number
  low: number
}

export const toY = (value: number, { top, bottom, high, low }: Scale): number =>
  top + ((high - value) / (high - low)) * (bottom - top)

export const toValue = (y: number, { top, bottom, high, low }: Scale): number =>
  high - ((y - top) / (bottom - top)) * (high - low)

/**
 * Returns a scale that fits all values. Changes below `finest`, the last digit, are rounding errors and become a straight
 * line.
 */
export function fitScale(values: readonly number[], top: number, bottom: number, finest: number): Scale {
  let [low, high] = [Infinity, -Infinity]
  for (const value of values) {
    if (value < low) low = value
    if (value > high) high = value
  }
  if (low > high) return { top, bottom, high: 1, low: 0 }
  const margin = high - low < finest ? Math.max(Math.abs(low) / 100, finest) : 0
  return { top, bottom, high: high + margin, low: low - margin }
}

/** Returns round values between two heights, at least `distance` pixels apart and with at most so many decimals. */
export function findTicks(scale: Scale, top: number, bottom: number, distance: number, decimals: number) {
  const [min, max] = [toValue(bottom, scale), toValue(top, scale)]
  const minStep = ((scale.high - scale.low) * distance) / (scale.bottom - scale.top)
  const power = 10 ** Math.floor(Math.log10(minStep))
  const round = [1, 2, 5, 10].find((digit) => digit * power >= minStep * (1 - 1e-9)) ?? 10
  const step = Math.max(round * power, 10 ** -decimals)
  const first = Math.ceil(min / step)
  const count = Math.max(Math.floor(max / step) - first + 1, 0)
  return Array.from({ length: count }, (_, index) => (first + index) * step)
}
