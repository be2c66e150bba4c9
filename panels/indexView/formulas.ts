import type { Candle } from './candles'

/** One figure for each candle, NaN where there is none: the first ones have too few before them. */
export type Line = readonly number[]

type Candles = readonly Candle[]

// The pieces that most studies are made of are plain loops: with a function called for each candle they take three times
// as long, and they are worked out again with every trade.

const unknown = (length: number): number[] => Array<number>(length).fill(NaN)

const earlier = (line: Line, steps: number): Line => unknown(steps).concat(line).slice(0, line.length)

function difference(line: Line, other: Line): Line {
  const ways = unknown(line.length)
  for (let at = 0; at < line.length; at++) ways[at] = (line[at] ?? NaN) - (other[at] ?? NaN)
  return ways
}

const changes = (line: Line) => difference(line, earlier(line, 1))

/** What is measured against nothing is nothing. */
const quotient = (line: Line, other: Line): Line =>
  line.map((figure, at) => (other[at] === 0 ? 0 : figure / (other[at] ?? NaN)))

/** How far figures lie from others, in percent of these. */
const percents = (line: Line, others: Line): Line =>
  quotient(difference(line, others), others).map((part) => 100 * part)

/** What rises has of the whole, in percent; half while nothing moves. */
const shares = (rises: Line, falls: Line): Line =>
  rises.map((rise, at) => {
    const whole = rise + (falls[at] ?? NaN)
    return whole === 0 ? 50 : (100 * rise) / whole
  })

/** All figures up to each, counted from one candle: today's totals stay what they are when older candles come. */
function total(line: Line, candles: Candles, [start]: Candles): Line {
  let sum = 0
  const sums = line.map((figure) => (sum += figure || 0))
  const zero = sums[candles.findIndex(({ timestamp }) => timestamp === start?.timestamp)] ?? 0
  return sums.map((figure) => figure - zero)
}

/**
 * The mean of the last `length` figures. They are summed up in blocks of that length: whatever is asked for is the end of
 * one block and the beginning of the next. As nothing is ever taken out of a sum again, it is as exact after years as on
 * the first day.
 */
export function mean(line: Line, length: number): Line {
  const means = unknown(line.length)
  /** Sums of the last block, from each of its places on. */
  const ends = [...unknown(length), 0]
  for (let start = 0; start < line.length; start += length) {
    const places = Math.min(length, line.length - start)
    let beginning = 0
    for (let place = 0; place < places; place++) {
      beginning += line[start + place] ?? NaN
      means[start + place] = ((ends[place + 1] ?? NaN) + beginning) / length
    }
    let end = 0
    for (let place = places - 1; place >= 0; place--) {
      end += line[start + place] ?? NaN
      ends[place] = end
    }
  }
  return means
}

/** A mean that forgets slowly: it begins with a plain one, then each figure moves it by `weight` of the distance. */
export function fadingMean(line: Line, length: number, weight = 2 / (length + 1)): Line {
  const first = line.findIndex((figure) => !Number.isNaN(figure)) + length - 1
  const means = unknown(line.length)
  let last = NaN
  for (let at = 0; at < line.length; at++) {
    if (at === first) last = mean(line.slice(0, at + 1), length)[at] ?? NaN
    else last += ((line[at] ?? NaN) - last) * weight
    means[at] = last
  }
  return means
}

/** The fading mean of strength and movement, which forgets half as fast. */
const slowMean = (line: Line, length: number) => fadingMean(line, length, 1 / length)

/** How far the last figures lie from their mean. Counted from the newest one, prices at rest give exactly zero. */
const deviation = (line: Line, length: number): Line =>
  line.map((figure, at) => {
    if (at < length - 1) return NaN
    let ways = 0
    let squares = 0
    for (let each = at - length + 1; each < at; each++) {
      const way = (line[each] ?? NaN) - figure
      ways += way
      squares += way * way
    }
    return Math.sqrt(squares / length - (ways / length) ** 2)
  })

/** Bollinger bands: so many deviations above the mean, the mean itself, and as many below it. */
export function bands(closes: Line, length: number, width: number): Line[] {
  const middles = mean(closes, length)
  const widths = deviation(closes, length).map((figure) => width * figure)
  return [middles.map((middle, at) => middle + (widths[at] ?? NaN)), middles, difference(middles, widths)]
}

/** Parabolic stop and reverse: a stop follows the trend, faster with each new extreme, until a candle breaks it. */
export function stopAndReverse(candles: Candles, step: number, limit: number): Line {
  // A falling trend is a rising one upside down.
  let isRising = true
  const top = ({ high, low }: Candle) => (isRising ? high : -low)
  const bottom = ({ high, low }: Candle) => (isRising ? low : -high)

  let stop = candles[0]?.low ?? NaN
  let extreme = candles[0]?.high ?? NaN
  let speed = step
  return candles.map((candle, at) => {
    const last = candles.slice(Math.max(at - 2, 0), Math.max(at, 1)).map(bottom)
    stop = Math.min(stop + (extreme - stop) * speed, ...last)
    if (bottom(candle) < stop) {
      stop = -Math.max(extreme, top(candle))
      isRising = !isRising
      extreme = top(candle)
      speed = step
    } else if (top(candle) > extreme) {
      extreme = top(candle)
      speed = Math.min(speed + step, limit)
    }
    return isRising ? stop : -stop
  })
}

/** MACD: how far the short mean lies from the long one, the mean of that, and twice the way between these two. */
export function convergence(closes: Line, short: number, long: number, smooth: number): Line[] {
  const line = difference(fadingMean(closes, short), fadingMean(closes, long))
  const signal = fadingMean(line, smooth)
  return [line, signal, difference(line, signal).map((way) => 2 * way)]
}

/** Price oscillator: how far the short mean lies from the long one, in percent of it. */
export function priceOscillator(closes: Line, short: number, long: number, smooth: number): Line[] {
  const line = percents(fadingMean(closes, short), fadingMean(closes, long))
  return [line, fadingMean(line, smooth)]
}

/** The relative strength index: the gains' part in all movement, in percent; half while nothing moves. */
export function strength(closes: Line, length: number): Line {
  const steps = changes(closes)
  const balance = slowMean(steps, length)
  const movement = slowMean(steps.map(Math.abs), length)
  return movement.map((ways, at) => (ways === 0 ? 50 : 50 + (50 * (balance[at] ?? NaN)) / ways))
}

/** Where each figure stands between the lowest and the highest of the last ones, in percent. */
const places = (line: Line, length: number): Line =>
  line.map((figure, at) => {
    if (at < length - 1) return NaN
    let low = figure
    let high = figure
    for (let each = at - length + 1; each < at; each++) {
      low = Math.min(low, line[each] ?? NaN)
      high = Math.max(high, line[each] ?? NaN)
    }
    // Rounding is no movement.
    return high - low < 1e-9 ? 50 : (100 * (figure - low)) / (high - low)
  })

/** Stochastic RSI: where the strength index stands between its own extremes, and the mean of that. */
export function stochasticStrength(
  closes: Line,
  length: number,
  range: number,
  smooth: number,
  signal: number,
): Line[] {
  const line = mean(places(strength(closes, length), range), smooth)
  return [line, mean(line, signal)]
}

/** Relative volatility index: how much of the restlessness goes upwards. */
export function relativeVolatility(closes: Line, range: number, length: number): Line {
  const steps = changes(closes)
  const restless = deviation(closes, range)
  const rises = restless.map((figure, at) => ((steps[at] ?? 0) > 0 ? figure : figure * 0))
  return shares(fadingMean(rises, length), fadingMean(difference(restless, rises), length))
}

/** The middle two of four candles count twice. */
function symmetric(line: Line): Line {
  const [second, third, fourth] = [earlier(line, 1), earlier(line, 2), earlier(line, 3)]
  return line.map(
    (figure, at) => (figure + 2 * (second[at] ?? NaN) + 2 * (third[at] ?? NaN) + (fourth[at] ?? NaN)) / 6,
  )
}

/** Relative vigour index: how far candles close from their open, of the way they have gone. */
export function relativeVigour(candles: Candles, length: number): Line[] {
  const gains = candles.map(({ open, close }) => close - open)
  const ways = candles.map(({ high, low }) => high - low)
  const line = quotient(mean(symmetric(gains), length), mean(symmetric(ways), length))
  return [line, symmetric(line)]
}

/** Directional movement: the parts of rises and falls in all movement, how one-sided that is, and was a while ago. */
export function directionalMovement(candles: Candles, length: number, span: number): Line[] {
  const rises = changes(candles.map(({ high }) => high))
  const falls = changes(candles.map(({ low }) => -low))
  const ways = candles.map(({ high, low }, at) => {
    const close = at ? (candles[at - 1]?.close ?? NaN) : NaN
    return Math.max(high, close) - Math.min(low, close)
  })
  const movement = slowMean(ways, length)
  /** Of the two ways that a candle goes beyond the last one, only the longer counts. */
  const part = (line: Line, other: Line): Line => {
    const moves = line.map((way, at) => (way > (other[at] ?? NaN) ? Math.max(way, 0) : way * 0))
    return quotient(slowMean(moves, length), movement).map((figure) => 100 * figure)
  }
  const up = part(rises, falls)
  const down = part(falls, rises)
  const oneSided = shares(up, down).map((share) => Math.abs(2 * share - 100))
  const index = slowMean(oneSided, length)
  const before = earlier(index, span - 1)
  return [up, down, index, index.map((figure, at) => (figure + (before[at] ?? NaN)) / 2)]
}

/** Commodity channel index: how far the price lies from the mean, measured by how far the last ones do. */
export function channelIndex(candles: Candles, length: number): Line {
  const prices = candles.map(({ high, low, close }) => (high + low + close) / 3)
  return prices.map((price, at) => {
    if (at < length - 1) return NaN
    // Both are counted from this price, so that prices at rest give exactly zero.
    let toMean = 0
    for (let each = at - length + 1; each < at; each++) toMean += ((prices[each] ?? NaN) - price) / length
    let usual = 0
    for (let each = at - length + 1; each <= at; each++)
      usual += Math.abs((prices[each] ?? NaN) - price - toMean) / length
    return usual === 0 ? 0 : -toMean / (0.015 * usual)
  })
}

/** Rate of change: what the price has gained in so many candles, in percent, and the mean of that. */
export function rateOfChange(closes: Line, steps: number, smooth: number): Line[] {
  const line = percents(closes, earlier(closes, steps))
  return [line, mean(line, smooth)]
}

/** TRIX: what a price that was smoothed three times gains with each candle, in percent, and the mean of that. */
export function smoothedChange(closes: Line, length: number, smooth: number): Line[] {
  const calm = [1, 2, 3].reduce((line) => fadingMean(line, length), closes)
  return rateOfChange(calm, 1, smooth)
}

/**
 * On balance volume: what was traded while the price rose, less what was traded while it fell, since the `first` of these
 * candles; and its mean.
 */
export function balanceVolume(candles: Candles, smooth: number, first = candles): Line[] {
  const steps = changes(candles.map(({ close }) => close))
  const moved = candles.map(({ volume }, at) => volume * Math.sign(steps[at] ?? NaN))
  const line = total(moved, candles, first)
  return [line, mean(line, smooth)]
}

/** Price and volume trend: of what was traded, as much as the price has gained of itself. */
export function volumeTrend(candles: Candles, first = candles): Line {
  const closes = candles.map(({ close }) => close)
  const gains = percents(closes, earlier(closes, 1))
  const moved = candles.map(({ volume }, at) => (volume * (gains[at] ?? NaN)) / 100)
  return total(moved, candles, first)
}

const middleOf = ({ high, low }: Candle) => (high + low) / 2

/** Ease of movement: how far the middle price moves for what has to be traded. */
export function easeOfMovement(candles: Candles, length: number, first = candles): Line {
  const steps = changes(candles.map(middleOf))
  const ways = candles.map(({ high, low }, at) => (steps[at] ?? NaN) * (high - low))
  const volumes = candles.map(({ volume }) => volume)
  // Its unit is free. Each coin gets one that makes figures to read, whether it costs thousands or a millionth, and keeps
  // it: the first candles alone decide.
  const traded = first.reduce((sum, { volume }) => sum + volume, 0)
  const squares = first.reduce((sum, candle) => sum + middleOf(candle) ** 2, 0)
  const unit = 10 ** Math.round(Math.log10(traded / squares || 1) + 5)
  return mean(quotient(ways, volumes), length).map((figure) => figure * unit)
}
