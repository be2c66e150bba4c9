import type { Side } from '@common/records/markets'
import { exchangeZone } from '@common/time/exchangeTime'
import { cut, emptyBar, lengthen, tradesOf } from './bars'
import type { Bar } from './bars'
import { noiseAt, stir } from './noise'
import { Shifts } from './shifts'

/** Every pair trades once in each half second: that is one slot of its tape. */
const slotLength = 500
export const slots = { minute: 120, fiveMinutes: 600, hour: 7_200, day: 172_800 } as const

/** Slots begin with the exchange's days. */
export const slotAt = (time: number): number => Math.floor((time + exchangeZone) / slotLength)
export const timeOfSlot = (slot: number): number => slot * slotLength - exchangeZone

/** Each of these is cut into the next one. */
const cuts = [slots.day, slots.hour, slots.fiveMinutes, slots.minute]

export interface Trade {
  time: number
  /** The taker's side. */
  side: Side
  price: number
  lots: number
}

export interface Character {
  /** Belongs to the coin: its spot pair and its contract go the same way. */
  seed: number
  /** Belongs to the pair: each market has trades of its own. */
  ownSeed: number
  /** The price that it always returns to, in ticks. */
  level: number
  /** By how many ticks the pair stands above the coin's own price. */
  premium: number
  /** How far the price goes on a usual day, as a fraction. */
  volatility: number
  /** Lots traded on a usual day. */
  lots: number
  /** Start of trading, in ms. */
  opens: number
}

interface Minute {
  number: number
  prices: Float64Array
  lots: Float64Array
}

/**
 * All that a pair ever traded and will trade. Nothing of it is stored: a day follows from the pair's character and
 * the date, its hours from the day, and so on down to the single trade, so that every view of the past agrees with
 * every other and a pair costs nothing while nobody looks.
 */
export class Tape {
  readonly firstSlot: number
  /** The last cut of each kind: what is asked next mostly lies beside it. */
  private readonly lastCuts: { of: number; bars: Bar[] }[] = []
  private readonly minutes: Minute[] = []
  /** The last day up to the minute that is running. */
  private wholeMinutes: { until: number; bar?: Bar } = { until: 0 }

  private readonly shifts = new Shifts()
  /** Called when the coming prices are no longer what they were. */
  readonly pushed = new Set<() => void>()

  constructor(readonly character: Character) {
    this.firstSlot = slotAt(character.opens + slotLength - 1)
  }

  /** The slot of the latest trade; before the first slot while the pair isn't open. */
  latestSlot(now: number): number {
    const slot = slotAt(now)
    return this.timeOf(slot) <= now ? slot : slot - 1
  }

  /** A pair that isn't open yet shows the price that it will open with. */
  lastPrice(now: number): number {
    return this.priceAt(Math.max(this.firstSlot, this.latestSlot(now)))
  }

  trade(slot: number): Trade {
    const { lots, number } = this.minute(slot)
    const place = slot % slots.minute
    const price = this.priceAt(slot)
    // A trade at an unchanged price has the same taker's side as the one before.
    let before = place - 1
    while (before >= 0 && this.priceAt(slot - place + before) === price) before--
    const bought = before < 0 ? number % 2 === 0 : price > this.priceAt(slot - place + before)
    return { time: this.timeOf(slot), side: bought ? 'BUY' : 'SELL', price, lots: lots[place] ?? 0 }
  }

  /**
   * Takes all coming prices so many times higher, or lower, in even steps within some slots. Whoever looks ahead hears
   * of it.
   */
  push(now: number, factor: number, steps: number): void {
    const next = Math.max(this.latestSlot(now) + 1, this.firstSlot)
    for (let step = 0; step < steps; step++) this.shifts.add(next + step, factor ** (1 / steps))
    for (const listener of this.pushed) listener()
  }

  /** The trades from one slot up to, but without, another as one bar; nothing when there were none. */
  between(from: number, until: number): Bar | undefined {
    const bar = emptyBar()
    let slot = Math.max(from, this.firstSlot)
    while (slot < until) {
      const even = Math.min(until, this.shifts.after(slot))
      const factor = this.shifts.at(slot)
      const kind = cuts.findIndex((length) => slot % length === 0 && slot + length <= even)
      const length = cuts[kind]
      if (length) {
        lengthen(bar, times(this.whole(kind, slot / length), factor))
        slot += length
      } else {
        const start = slot % slots.minute
        const end = Math.min(slots.minute, start + even - slot)
        lengthen(bar, times(this.part(slot, start, end), factor))
        slot += end - start
      }
    }
    return bar.volume ? bar : undefined
  }

  /** The first slot from one up to, but without, another that trades at `low` or below, or at `high` or above. */
  reach(from: number, until: number, low: number, high: number): number | undefined {
    let slot = Math.max(from, this.firstSlot)
    while (slot < until) {
      const even = this.shifts.after(slot)
      const factor = this.shifts.at(slot)
      const quiet = cuts.find((length, kind) => {
        if (slot % length || slot + length > even) return false
        const bar = times(this.whole(kind, slot / length), factor)
        return bar.low > low && bar.high < high
      })
      const price = quiet ? 0 : this.priceAt(slot)
      if (!quiet && (price <= low || price >= high)) return slot
      slot += quiet ?? 1
    }
    return undefined
  }

  /** The last 24 hours, to the minute. A pair that isn't open yet stands still at its first price. */
  lastDay(now: number): Bar {
    const end = this.latestSlot(now) + 1
    const minute = Math.floor((end - 1) / slots.minute)
    const begun = minute * slots.minute
    if (this.wholeMinutes.until !== minute)
      this.wholeMinutes = { until: minute, bar: this.between(begun + slots.minute - slots.day, begun) }
    const day = { ...(this.wholeMinutes.bar ?? emptyBar()) }
    const running = this.between(begun, end)
    if (running) lengthen(day, running)
    if (day.volume) return day
    const price = this.lastPrice(now)
    return { open: price, high: price, low: price, close: price, volume: 0 }
  }

  private priceAt(slot: number): number {
    return shifted(this.minute(slot).prices[slot % slots.minute] ?? 0, this.shifts.at(slot))
  }

  /** Some of the trades of a minute. */
  private part(slot: number, start: number, end: number): Bar {
    const { prices, lots } = this.minute(slot)
    const open = prices[start] ?? 0
    let high = open
    let low = open
    let volume = 0
    for (let place = start; place < end; place++) {
      const price = prices[place] ?? 0
      if (price > high) high = price
      if (price < low) low = price
      volume += lots[place] ?? 0
    }
    return { open, high, low, close: prices[end - 1] ?? 0, volume }
  }

  /** Trades don't come like clockwork, but each stays within its slot. */
  private timeOf(slot: number): number {
    return timeOfSlot(slot) + Math.floor(slotLength * noiseAt(this.character.ownSeed, slot))
  }

  private minute(slot: number): Minute {
    const number = Math.floor(slot / slots.minute)
    const held = this.minutes[number % 2]
    if (held?.number === number) return held
    const bar = this.whole(3, number)
    const seed = stir(this.character.ownSeed, number)
    const minute = { number, ...tradesOf(bar, slots.minute, seed) }
    this.minutes[number % 2] = minute
    return minute
  }

  /** One whole day (0), hour (1), five minutes (2) or minute (3), by its number since 1970. */
  private whole(kind: number, number: number): Bar {
    const length = cuts[kind] ?? slots.day
    const outer = cuts[kind - 1]
    if (!outer) return this.day(number)
    const pieces = outer / length
    const of = Math.floor(number / pieces)
    let last = this.lastCuts[kind]
    if (last?.of !== of) {
      const seed = stir(this.character.seed + kind, of)
      last = { of, bars: cut(this.whole(kind - 1, of), pieces, length, seed) }
      this.lastCuts[kind] = last
    }
    return last.bars[number % pieces] ?? this.day(number)
  }

  private day(number: number): Bar {
    const { seed, volatility, lots } = this.character
    const open = this.priceAtDawn(number)
    const close = this.priceAtDawn(number + 1)
    const beyond = (place: number) => volatility * (0.1 + 0.8 * noiseAt(seed + place, number) ** 2)
    const high = Math.round(Math.max(open, close) * (1 + beyond(1)))
    const low = Math.max(1, Math.round(Math.min(open, close) * (1 - beyond(2))))
    const excitement = (high - low) / (open * volatility)
    const volume = Math.round(lots * (0.4 + 0.6 * noiseAt(seed + 3, number)) * (0.5 + 0.3 * excitement))
    return { open, high, low, close, volume: Math.max(volume, 2 * slots.day) }
  }

  /** Waves of every length from a day to half a year, each the higher the longer it is. */
  private priceAtDawn(day: number): number {
    const { seed, level, premium, volatility } = this.character
    let drift = 0
    for (let wave = 0; wave < 8; wave++) {
      const length = 2 ** wave
      const crest = Math.floor(day / length)
      const passed = day / length - crest
      const before = noiseAt(seed + 16 + wave, crest)
      const after = noiseAt(seed + 16 + wave, crest + 1)
      drift += Math.sqrt(length) * (before + (after - before) * passed - 0.5)
    }
    return Math.max(2, Math.round(level * Math.exp(1.6 * volatility * drift))) + premium
  }
}

const shifted = (price: number, factor: number) =>
  factor === 1 ? price : Math.max(1, Math.round(price * factor))

const times = (bar: Bar, factor: number): Bar =>
  factor === 1
    ? bar
    : {
        open: shifted(bar.open, factor),
        high: shifted(bar.high, factor),
        low: shifted(bar.low, factor),
        close: shifted(bar.close, factor),
        volume: bar.volume,
      }
