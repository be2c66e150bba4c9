import { seededChance } from '../chance'
import type { Chance } from '../chance'

/** What was traded in some stretch of time. Prices in ticks, volume in lots: whole numbers, so that sums are exact. */
export interface Bar {
  open: number
  high: number
  low: number
  close: number
  volume: number
}

/** Two neighbouring stretches as one. */
export function joined(earlier: Bar | undefined, later: Bar): Bar {
  if (!earlier) return later
  return {
    open: earlier.open,
    high: Math.max(earlier.high, later.high),
    low: Math.min(earlier.low, later.low),
    close: later.close,
    volume: earlier.volume + later.volume,
  }
}

/**
 * Cuts a bar into equal stretches of time that add up to exactly this bar again: the first opens where it opens, the
 * last closes where it closes, one reaches its high, one its low, and their volumes make up its volume.
 * Each stretch gets at least `least` lots.
 */
export function cut(bar: Bar, pieces: number, least: number, seed: number): Bar[] {
  const chance = seededChance(seed)
  const turns = turningPoints(bar, chance)
  const prices = wander(bar, pieces, turns.low * pieces, turns.high * pieces, chance)
  const highest = Math.min(pieces - 1, Math.floor(turns.high * pieces))
  const lowest = Math.min(pieces - 1, Math.floor(turns.low * pieces))
  const wick = () => Math.round(((bar.high - bar.low) / Math.sqrt(pieces)) * (0.2 + 0.6 * chance() ** 2))

  let open = bar.open
  const bars = prices.slice(1).map((close, piece) => {
    const top = Math.max(open, close) + wick()
    const bottom = Math.min(open, close) - wick()
    const made = {
      open,
      high: piece === highest ? bar.high : Math.min(top, bar.high),
      low: piece === lowest ? bar.low : Math.max(bottom, bar.low),
      close,
      volume: 0,
    }
    open = close
    return made
  })

  const range = Math.max(1, bar.high - bar.low)
  const shares = share(
    bar.volume,
    bars.map(({ high, low }) => (0.3 + chance()) * (0.4 + (high - low) / range)),
    least,
  )
  bars.forEach((made, piece) => (made.volume = shares[piece] ?? 0))
  return bars
}

/** Single trades that make up a bar: price and lots of each. */
export function tradesOf(bar: Bar, count: number, seed: number): { prices: number[]; lots: number[] } {
  const chance = seededChance(seed)
  const turns = turningPoints(bar, chance)
  const last = count - 1
  const prices = wander(bar, last, Math.round(turns.low * last), Math.round(turns.high * last), chance)
  // Most trades are small, a few are large.
  const weights = prices.map(() => 2 ** (9 * chance()))
  return { prices, lots: share(bar.volume, weights, 1) }
}

/** When the price touches its extremes, as fractions of the bar's time. They never fall together. */
function turningPoints(bar: Bar, chance: Chance): { low: number; high: number } {
  const early = 0.15 + 0.25 * chance()
  const late = 0.6 + 0.25 * chance()
  const lowFirst = chance() < (bar.close >= bar.open ? 0.8 : 0.2)
  const at = (extreme: number, otherwise: number) =>
    extreme === bar.open ? 0 : extreme === bar.close ? 1 : otherwise
  return { low: at(bar.low, lowFirst ? early : late), high: at(bar.high, lowFirst ? late : early) }
}

/** The way from open to close by both extremes and never beyond them, as `steps` + 1 prices. */
function wander(bar: Bar, steps: number, lowAt: number, highAt: number, chance: Chance): number[] {
  const low = { at: lowAt, price: bar.low }
  const high = { at: highAt, price: bar.high }
  const stops = [...(lowAt < highAt ? [low, high] : [high, low]), { at: steps, price: bar.close }]
  const restlessness = (1.5 * (bar.high - bar.low)) / Math.sqrt(steps)

  const prices = [bar.open]
  let step = 1
  let from = { at: 0, price: bar.open }
  for (const stop of stops) {
    for (; step <= stop.at && step < steps; step++) {
      const left = stop.at - from.at
      const passed = (step - from.at) / left
      const freedom = Math.sqrt(passed * (stop.at - step))
      const price =
        from.price + (stop.price - from.price) * passed + restlessness * freedom * (chance() + chance() - 1)
      from = { at: step, price: mirrored(price, bar) }
      prices.push(Math.round(from.price))
    }
    from = stop
  }
  prices.push(bar.close)
  return prices
}

/** Turns a price that went too far back at the extreme. */
function mirrored(price: number, { low, high }: Bar): number {
  const back = price > high ? 2 * high - price : price < low ? 2 * low - price : price
  return Math.min(high, Math.max(low, back))
}

/** Deals out whole lots by weight, without losing one. */
function share(lots: number, weights: number[], least: number): number[] {
  const total = weights.reduce((sum, weight) => sum + weight, 0)
  const free = lots - least * weights.length
  let weighed = 0
  let dealt = 0
  return weights.map((weight) => {
    weighed += weight
    const until = Math.round((free * weighed) / total)
    const own = until - dealt
    dealt = until
    return least + own
  })
}
