import { seededRandom } from '../core/random'
import type { Random } from '../core/random'

/** Trades of a time span as one candle. Prices in ticks and volume in lots keep sums exact. */
export interface Bar {
  open: number
  high: number
  low: number
  close: number
  volume: number
}

export const emptyBar = (): Bar => ({ open: 0, high: 0, low: 0, close: 0, volume: 0 })

export function appendBar(bar: Bar, next: Bar): void {
  if (!bar.volume) {
    bar.open = next.open
    bar.high = next.high
    bar.low = next.low
  }
  if (next.high > bar.high) bar.high = next.high
  if (next.low < bar.low) bar.low = next.low
  bar.close = next.close
  bar.volume += next.volume
}

/** The pieces add up to exactly the same candle. Each gets at least `min` lots. */
export function splitBar(bar: Bar, pieces: number, min: number, seed: number): Bar[] {
  const random = seededRandom(seed)
  const turns = turningPoints(bar, random)
  const prices = randomPath(bar, pieces, turns.low * pieces, turns.high * pieces, random)
  const highest = Math.min(pieces - 1, Math.floor(turns.high * pieces))
  const lowest = Math.min(pieces - 1, Math.floor(turns.low * pieces))
  const usual = (bar.high - bar.low) / Math.sqrt(pieces)
  /** Only one piece reaches each extreme, so that neighbouring candles don't end at the same level. */
  const wick = (room: number) => Math.round(Math.min(usual, room) * 0.7 * random() ** 2)

  const range = Math.max(1, bar.high - bar.low)
  const weights = new Float64Array(pieces)
  const bars: Bar[] = []
  for (let piece = 0; piece < pieces; piece++) {
    const open = prices[piece] ?? 0
    const close = prices[piece + 1] ?? 0
    const top = Math.max(open, close)
    const bottom = Math.min(open, close)
    const high = piece === highest ? bar.high : top + wick(bar.high - top)
    const low = piece === lowest ? bar.low : bottom - wick(bottom - bar.low)
    weights[piece] = (0.3 + random()) * (0.4 + (high - low) / range)
    bars.push({ open, high, low, close, volume: 0 })
  }
  const volumes = distributeLots(bar.volume, weights, min)
  bars.forEach((piece, index) => (piece.volume = volumes[index] ?? 0))
  return bars
}

export function createTrades(
  bar: Bar,
  count: number,
  seed: number,
): { prices: Float64Array; lots: Float64Array } {
  const random = seededRandom(seed)
  const turns = turningPoints(bar, random)
  const last = count - 1
  const prices = randomPath(bar, last, Math.round(turns.low * last), Math.round(turns.high * last), random)
  // Most trades are small, a few are large.
  const weights = prices.map(() => 2 ** (9 * random()))
  return { prices, lots: distributeLots(bar.volume, weights, 1) }
}

/** When the price reaches its low and high, as fractions of the bar's time. They never coincide. */
function turningPoints(bar: Bar, random: Random): { low: number; high: number } {
  const early = 0.15 + 0.25 * random()
  const late = 0.6 + 0.25 * random()
  const lowFirst = random() < (bar.close >= bar.open ? 0.8 : 0.2)
  const at = (extreme: number, otherwise: number) =>
    extreme === bar.open ? 0 : extreme === bar.close ? 1 : otherwise
  return { low: at(bar.low, lowFirst ? early : late), high: at(bar.high, lowFirst ? late : early) }
}

/** A random path from open to close that reaches both extremes, as `steps` + 1 prices. */
function randomPath(bar: Bar, steps: number, lowAt: number, highAt: number, random: Random): Float64Array {
  const prices = new Float64Array(steps + 1)
  prices[0] = bar.open
  prices[steps] = bar.close
  const volatility = (1.5 * (bar.high - bar.low)) / Math.sqrt(steps)
  let step = 1
  let at = 0
  let price = bar.open

  function goTo(stopAt: number, stopPrice: number): void {
    for (; step <= stopAt && step < steps; step++) {
      const passed = (step - at) / (stopAt - at)
      const deviation = Math.sqrt(passed * (stopAt - step))
      price += (stopPrice - price) * passed + volatility * deviation * (random() + random() - 1)
      // Reflects prices that would exceed an extreme.
      if (price > bar.high) price = Math.max(bar.low, 2 * bar.high - price)
      if (price < bar.low) price = Math.min(bar.high, 2 * bar.low - price)
      prices[step] = Math.round(price)
      at = step
    }
    at = stopAt
    price = stopPrice
  }
  if (lowAt < highAt) {
    goTo(lowAt, bar.low)
    goTo(highAt, bar.high)
  } else {
    goTo(highAt, bar.high)
    goTo(lowAt, bar.low)
  }
  goTo(steps, bar.close)
  return prices
}

/** Distributes whole lots by weight, without rounding losses. */
function distributeLots(lots: number, weights: Float64Array, min: number): Float64Array {
  const total = weights.reduce((sum, weight) => sum + weight, 0)
  const free = lots - min * weights.length
  let weighed = 0
  let dealt = 0
  return weights.map((weight) => {
    weighed += weight
    const before = dealt
    dealt = Math.round((free * weighed) / total)
    return min + dealt - before
  })
}
