import type { Candle } from './candles'

/** One value for each candle. The first ones are NaN where the formula needs more candles before them. */
export type Line = readonly number[]

type Candles = readonly Candle[]

// The basic formulas are plain loops, which are three times as fast as callbacks: all studies are calculated again with
// every trade.

const emptyLine = (length: number): number[] => Array<number>(length).fill(NaN)

const shiftLine = (line: Line, steps: number): Line => emptyLine(steps).concat(line).slice(0, line.length)

function subtract(line: Line, other: Line): Line {
  const differences = emptyLine(line.length)
  for (let index = 0; index < line.length; index++)
    differences[index] = (line[index] ?? NaN) - (other[index] ?? NaN)
  return differences
}

const changesOf = (line: Line) => subtract(line, shiftLine(line, 1))

const divide = (line: Line, other: Line): Line =>
  line.map((value, index) => (other[index] === 0 ? 0 : value / (other[index] ?? NaN)))

const percentAbove = (line: Line, others: Line): Line =>
  divide(subtract(line, others), others).map((part) => 100 * part)

const percentShare = (rises: Line, falls: Line): Line =>
  rises.map((rise, index) => {
    const whole = rise + (falls[index] ?? NaN)
    return whole === 0 ? 50 : (100 * rise) / whole
  })

/** Counts from the first candle of the last parameter, so that loading older candles doesn't change the totals. */
function runningTotal(line: Line, candles: Candles, [start]: Candles): Line {
  let sum = 0
  const sums = line.map((value) => (sum += value || 0))
  const zero = sums[candles.findIndex(({ timestamp }) => timestamp === start?.timestamp)] ?? 0
  return sums.map((value) => value - zero)
}

/**
 * Returns the simple moving average. Each window is the end of one block of `length` values and the beginning of the next.
 * Since nothing is ever subtracted from a sum, rounding errors don't accumulate.
 */
export function mean(line: Line, length: number): Line {
  const means = emptyLine(line.length)
  /** Sums of the previous block, from each of its positions to its end. */
  const endSums = [...emptyLine(length), 0]
  for (let start = 0; start < line.length; start += length) {
    const blockLength = Math.min(length, line.length - start)
    let startSum = 0
    for (let offset = 0; offset < blockLength; offset++) {
      startSum += line[start + offset] ?? NaN
      means[start + offset] = ((endSums[offset + 1] ?? NaN) + startSum) / length
    }
    let endSum = 0
    for (let offset = blockLength - 1; offset >= 0; offset--) {
      endSum += line[start + offset] ?? NaN
      endSums[offset] = endSum
    }
  }
  return means
}

/** Returns the exponential moving average, which begins with a simple one. */
export function exponentialMean(line: Line, length: number, weight = 2 / (length + 1)): Line {
  const first = line.findIndex((value) => !Number.isNaN(value)) + length - 1
  const means = emptyLine(line.length)
  let last = NaN
  for (let index = 0; index < line.length; index++) {
    if (index === first) last = mean(line.slice(0, index + 1), length)[index] ?? NaN
    else last += ((line[index] ?? NaN) - last) * weight
    means[index] = last
  }
  return means
}

const wilderMean = (line: Line, length: number) => exponentialMean(line, length, 1 / length)

/** Deviations are measured from the newest value, so that constant prices give exactly zero. */
const standardDeviation = (line: Line, length: number): Line =>
  line.map((value, index) => {
    if (index < length - 1) return NaN
    let sum = 0
    let squares = 0
    for (let past = index - length + 1; past < index; past++) {
      const deviation = (line[past] ?? NaN) - value
      sum += deviation
      squares += deviation * deviation
    }
    return Math.sqrt(squares / length - (sum / length) ** 2)
  })

/** Returns the upper band, the mean and the lower band. `width` is in standard deviations. */
export function bollingerBands(closes: Line, length: number, width: number): Line[] {
  const middles = mean(closes, length)
  const widths = standardDeviation(closes, length).map((value) => width * value)
  return [middles.map((middle, index) => middle + (widths[index] ?? NaN)), middles, subtract(middles, widths)]
}

/** Returns the parabolic SAR: a stop that follows the trend, faster with each new extreme, until a candle crosses it. */
export function parabolicSar(candles: Candles, step: number, limit: number): Line {
  // A falling trend is calculated as a rising one with negative prices.
  let isRising = true
  const top = ({ high, low }: Candle) => (isRising ? high : -low)
  const bottom = ({ high, low }: Candle) => (isRising ? low : -high)

  let stop = candles[0]?.low ?? NaN
  let extreme = candles[0]?.high ?? NaN
  let speed = step
  return candles.map((candle, index) => {
    const last = candles.slice(Math.max(index - 2, 0), Math.max(index, 1)).map(bottom)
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

/** Returns the MACD line, its signal line, and twice their difference. */
export function macd(closes: Line, short: number, long: number, smooth: number): Line[] {
  const line = subtract(exponentialMean(closes, short), exponentialMean(closes, long))
  const signal = exponentialMean(line, smooth)
  return [line, signal, subtract(line, signal).map((difference) => 2 * difference)]
}

export function priceOscillator(closes: Line, short: number, long: number, smooth: number): Line[] {
  const line = percentAbove(exponentialMean(closes, short), exponentialMean(closes, long))
  return [line, exponentialMean(line, smooth)]
}

export function relativeStrength(closes: Line, length: number): Line {
  const steps = changesOf(closes)
  const balance = wilderMean(steps, length)
  const movement = wilderMean(steps.map(Math.abs), length)
  return movement.map((total, index) => (total === 0 ? 50 : 50 + (50 * (balance[index] ?? NaN)) / total))
}

const stochastic = (line: Line, length: number): Line =>
  line.map((value, index) => {
    if (index < length - 1) return NaN
    let low = value
    let high = value
    for (let past = index - length + 1; past < index; past++) {
      low = Math.min(low, line[past] ?? NaN)
      high = Math.max(high, line[past] ?? NaN)
    }
    // Smaller differences are rounding errors.
    return high - low < 1e-9 ? 50 : (100 * (value - low)) / (high - low)
  })

export function stochasticRsi(
  closes: Line,
  length: number,
  range: number,
  smooth: number,
  signal: number,
): Line[] {
  const line = mean(stochastic(relativeStrength(closes, length), range), smooth)
  return [line, mean(line, signal)]
}

export function relativeVolatilityIndex(closes: Line, range: number, length: number): Line {
  const steps = changesOf(closes)
  const volatility = standardDeviation(closes, range)
  const rises = volatility.map((value, index) => ((steps[index] ?? 0) > 0 ? value : value * 0))
  return percentShare(exponentialMean(rises, length), exponentialMean(subtract(volatility, rises), length))
}

function symmetricMean(line: Line): Line {
  const [second, third, fourth] = [shiftLine(line, 1), shiftLine(line, 2), shiftLine(line, 3)]
  return line.map(
    (value, index) =>
      (value + 2 * (second[index] ?? NaN) + 2 * (third[index] ?? NaN) + (fourth[index] ?? NaN)) / 6,
  )
}

export function relativeVigourIndex(candles: Candles, length: number): Line[] {
  const gains = candles.map(({ open, close }) => close - open)
  const ranges = candles.map(({ high, low }) => high - low)
  const line = divide(mean(symmetricMean(gains), length), mean(symmetricMean(ranges), length))
  return [line, symmetricMean(line)]
}

/** Returns +DI, -DI, ADX and ADXR. */
export function directionalMovement(candles: Candles, length: number, span: number): Line[] {
  const rises = changesOf(candles.map(({ high }) => high))
  const falls = changesOf(candles.map(({ low }) => -low))
  const trueRanges = candles.map(({ high, low }, index) => {
    const close = index ? (candles[index - 1]?.close ?? NaN) : NaN
    return Math.max(high, close) - Math.min(low, close)
  })
  const averageRange = wilderMean(trueRanges, length)
  /** Only the greater of a candle's two movements beyond the previous one counts. */
  const part = (line: Line, other: Line): Line => {
    const moves = line.map((move, index) => (move > (other[index] ?? NaN) ? Math.max(move, 0) : move * 0))
    return divide(wilderMean(moves, length), averageRange).map((value) => 100 * value)
  }
  const up = part(rises, falls)
  const down = part(falls, rises)
  const directionalIndex = percentShare(up, down).map((share) => Math.abs(2 * share - 100))
  const adx = wilderMean(directionalIndex, length)
  const earlierAdx = shiftLine(adx, span - 1)
  return [up, down, adx, adx.map((value, index) => (value + (earlierAdx[index] ?? NaN)) / 2)]
}

export function commodityChannelIndex(candles: Candles, length: number): Line {
  const prices = candles.map(({ high, low, close }) => (high + low + close) / 3)
  return prices.map((price, index) => {
    if (index < length - 1) return NaN
    // Both are measured from this price, so that constant prices give exactly zero.
    let meanOffset = 0
    for (let past = index - length + 1; past < index; past++)
      meanOffset += ((prices[past] ?? NaN) - price) / length
    let meanDeviation = 0
    for (let past = index - length + 1; past <= index; past++)
      meanDeviation += Math.abs((prices[past] ?? NaN) - price - meanOffset) / length
    return meanDeviation === 0 ? 0 : -meanOffset / (0.015 * meanDeviation)
  })
}

export function rateOfChange(closes: Line, steps: number, smooth: number): Line[] {
  const line = percentAbove(closes, shiftLine(closes, steps))
  return [line, mean(line, smooth)]
}

export function trix(closes: Line, length: number, smooth: number): Line[] {
  const smoothed = [1, 2, 3].reduce((line) => exponentialMean(line, length), closes)
  return rateOfChange(smoothed, 1, smooth)
}

export function onBalanceVolume(candles: Candles, smooth: number, first = candles): Line[] {
  const steps = changesOf(candles.map(({ close }) => close))
  const signedVolumes = candles.map(({ volume }, index) => volume * Math.sign(steps[index] ?? NaN))
  const line = runningTotal(signedVolumes, candles, first)
  return [line, mean(line, smooth)]
}

export function priceVolumeTrend(candles: Candles, first = candles): Line {
  const closes = candles.map(({ close }) => close)
  const gains = percentAbove(closes, shiftLine(closes, 1))
  const signedVolumes = candles.map(({ volume }, index) => (volume * (gains[index] ?? NaN)) / 100)
  return runningTotal(signedVolumes, candles, first)
}

const middlePrice = ({ high, low }: Candle) => (high + low) / 2

export function easeOfMovement(candles: Candles, length: number, first = candles): Line {
  const steps = changesOf(candles.map(middlePrice))
  const moves = candles.map(({ high, low }, index) => (steps[index] ?? NaN) * (high - low))
  const volumes = candles.map(({ volume }) => volume)
  // The formula's unit is arbitrary. A power of ten gives readable values at any price of the coin. It depends only on the
  // first candles, so that it doesn't change later.
  const totalVolume = first.reduce((sum, { volume }) => sum + volume, 0)
  const squares = first.reduce((sum, candle) => sum + middlePrice(candle) ** 2, 0)
  const unit = 10 ** Math.round(Math.log10(totalVolume / squares || 1) + 5)
  return mean(divide(moves, volumes), length).map((value) => value * unit)
}
