/** One figure for each candle, NaN for the first ones, which have too few before them. */
type Line = number[]

interface Candle {
  open: number
  high: number
  low: number
  close: number
  volume?: number
}

/** The mean of the last `length` figures. */
export function mean(line: Line, length: number): Line {
  return line.map((_, at) => {
    let sum = 0
    for (let back = 0; back < length; back++) sum += line[at - back] ?? NaN
    return sum / length
  })
}

/** A mean that forgets slowly: it begins with a plain one, then each figure moves it by `weight` of the distance. */
export function fadingMean(line: Line, length: number, weight = 2 / (length + 1)): Line {
  const first = line.findIndex((figure) => !Number.isNaN(figure)) + length - 1
  const begin = mean(line.slice(0, first + 1), length).at(-1) ?? NaN
  let last = begin
  return line.map((figure, at) => {
    if (at < first) return NaN
    if (at > first) last += (figure - last) * weight
    return last
  })
}

const changes = (line: Line): Line => line.map((figure, at) => figure - (line[at - 1] ?? NaN))

function deviation(line: Line, length: number): Line {
  return mean(line, length).map((middle, at) => {
    let squares = 0
    for (let back = 0; back < length; back++) squares += ((line[at - back] ?? NaN) - middle) ** 2
    return Math.sqrt(squares / length)
  })
}

/** The relative strength index: the gains' part in all movement, in percent. */
export function strength(closes: Line, length: number): Line {
  const steps = changes(closes)
  const part = (sign: 1 | -1) => {
    const moves = steps.map((step) => (Number.isNaN(step) ? NaN : Math.max(sign * step, 0)))
    return fadingMean(moves, length, 1 / length)
  }
  return shares(part(1), part(-1))
}

/** What rises has of the whole, in percent; half while nothing moves. */
const shares = (rises: Line, falls: Line): Line =>
  rises.map((rise, at) => {
    const whole = rise + (falls[at] ?? NaN)
    return whole === 0 ? 50 : (100 * rise) / whole
  })

/** Stochastic RSI: where the strength index stands between its own extremes. */
export function stochasticStrength(candles: Candle[], [length, range, smooth, signal]: Four) {
  const line = strength(
    candles.map(({ close }) => close),
    length,
  )
  const places = line.map((figure, at) => {
    const last = line.slice(Math.max(0, at - range + 1), at + 1)
    if (last.length < range || Number.isNaN(last[0])) return NaN
    const low = Math.min(...last)
    const high = Math.max(...last)
    return high === low ? 50 : (100 * (figure - low)) / (high - low)
  })
  const k = mean(places, smooth)
  const d = mean(k, signal)
  return candles.map((_, at) => ({ k: k[at], d: d[at] }))
}
type Four = [number, number, number, number]

/** Relative volatility index: how much of the restlessness goes upwards. */
export function relativeVolatility(candles: Candle[], [spread, length]: [number, number]) {
  const closes = candles.map(({ close }) => close)
  const steps = changes(closes)
  const restless = deviation(closes, spread)
  const rises = restless.map((figure, at) => ((steps[at] ?? 0) > 0 ? figure : figure * 0))
  const falls = restless.map((figure, at) => figure - (rises[at] ?? 0))
  const line = shares(fadingMean(rises, length), fadingMean(falls, length))
  return line.map((rvi) => ({ rvi }))
}

/** The middle two of four candles count twice. */
const symmetric = (line: Line): Line =>
  line.map(
    (figure, at) =>
      (figure + 2 * (line[at - 1] ?? NaN) + 2 * (line[at - 2] ?? NaN) + (line[at - 3] ?? NaN)) / 6,
  )

/** Relative vigour index: how far candles close from their open, of the way they have gone. */
export function relativeVigour(candles: Candle[], [length]: [number]) {
  const gains = mean(symmetric(candles.map(({ open, close }) => close - open)), length)
  const ways = mean(symmetric(candles.map(({ high, low }) => high - low)), length)
  const line = gains.map((gain, at) => (ways[at] === 0 ? 0 : gain / (ways[at] ?? NaN)))
  const signal = symmetric(line)
  return line.map((rvgi, at) => ({ rvgi, signal: signal[at] }))
}

/** Ease of movement: how far the middle price moves for what has to be traded. */
export function easeOfMovement(candles: Candle[], [length]: [number]) {
  const middles = candles.map(({ high, low }) => (high + low) / 2)
  const ways = changes(middles)
  const line = candles.map(({ high, low, volume }, at) =>
    volume ? ((ways[at] ?? NaN) * (high - low)) / volume : 0,
  )
  // Its unit is free. Each coin gets one that makes figures to read, whether it costs thousands or a millionth.
  const volumes = candles.reduce((sum, { volume = 0 }) => sum + volume, 0)
  const squares = middles.reduce((sum, middle) => sum + middle ** 2, 0)
  const unit = 10 ** Math.round(Math.log10(volumes / squares) + 5)
  return mean(line, length).map((emv) => ({ emv: emv * unit }))
}

/** Price oscillator: how far the short mean lies from the long one, in percent of it. */
export function priceOscillator(candles: Candle[], [short, long, smooth]: [number, number, number]) {
  const closes = candles.map(({ close }) => close)
  const fast = fadingMean(closes, short)
  const line = fadingMean(closes, long).map((slow, at) => (100 * ((fast[at] ?? NaN) - slow)) / slow)
  const signal = fadingMean(line, smooth)
  return line.map((ppo, at) => ({ ppo, signal: signal[at] }))
}
