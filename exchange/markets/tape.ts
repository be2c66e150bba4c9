import type { Side } from '@common/records/markets'
import { exchangeZoneMs } from '@common/time/exchangeTime'
import { splitBar, emptyBar, appendBar, createTrades } from './bars'
import type { Bar } from './bars'
import { noiseAt, hash } from './noise'
import { PriceShifts } from './priceShifts'

/** Every pair trades exactly once in each slot of half a second. */
const slotMs = 500
export const slots = { minute: 120, fiveMinutes: 600, hour: 7_200, day: 172_800 } as const

/** Slot numbers are aligned with the exchange's days. */
export const slotAt = (time: number): number => Math.floor((time + exchangeZoneMs) / slotMs)
export const timeOfSlot = (slot: number): number => slot * slotMs - exchangeZoneMs

/** Each span is split into the next smaller one. */
const spans = [slots.day, slots.hour, slots.fiveMinutes, slots.minute]

export interface Trade {
  time: number
  /** The taker's side. */
  side: Side
  price: number
  lots: number
}

export interface PairProfile {
  /** Shared by a coin's spot pair and contract, so that their prices move together. */
  seed: number
  /** Individual, so that each market has trades of its own. */
  ownSeed: number
  /** The price that it always returns to, in ticks. */
  level: number
  /** Distance from the coin's spot price, in ticks. */
  premium: number
  /** The average daily price range, as a fraction. */
  volatility: number
  /** The average daily volume, in lots. */
  lots: number
  opensAt: number
}

interface Minute {
  number: number
  prices: Float64Array
  lots: Float64Array
}

/**
 * All past and future trades of a pair, generated from a seed instead of being stored: days from the pair's
 * profile, hours from the day, and so on. All views of the past therefore agree.
 */
export class Tape {
  readonly firstSlot: number
  /** Caches the last split of each size, as requests are mostly close to each other. */
  private readonly cache: { of: number; bars: Bar[] }[] = []
  private readonly minutes: Minute[] = []
  private wholeMinutes: { until: number; bar?: Bar } = { until: 0 }

  private readonly shifts = new PriceShifts()
  readonly pushListeners = new Set<() => void>()

  constructor(readonly profile: PairProfile) {
    this.firstSlot = slotAt(profile.opensAt + slotMs - 1)
  }

  /** The slot of the latest trade. Before the opening it is below the first slot. */
  latestSlot(now: number): number {
    const slot = slotAt(now)
    return this.timeOf(slot) <= now ? slot : slot - 1
  }

  lastPrice(now: number): number {
    return this.priceAt(Math.max(this.firstSlot, this.latestSlot(now)))
  }

  trade(slot: number): Trade {
    const { lots, number } = this.minute(slot)
    const place = slot % slots.minute
    const price = this.priceAt(slot)
    // A trade at an unchanged price has the same taker's side as the previous one.
    let before = place - 1
    while (before >= 0 && this.priceAt(slot - place + before) === price) before--
    const bought = before < 0 ? number % 2 === 0 : price > this.priceAt(slot - place + before)
    return { time: this.timeOf(slot), side: bought ? 'BUY' : 'SELL', price, lots: lots[place] ?? 0 }
  }

  push(now: number, factor: number, steps: number): void {
    const next = Math.max(this.latestSlot(now) + 1, this.firstSlot)
    for (let step = 0; step < steps; step++) this.shifts.add(next + step, factor ** (1 / steps))
    for (const listener of this.pushListeners) listener()
  }

  /** `until` is excluded. Returns nothing if there are no trades. */
  between(from: number, until: number): Bar | undefined {
    const bar = emptyBar()
    let slot = Math.max(from, this.firstSlot)
    while (slot < until) {
      const even = Math.min(until, this.shifts.nextChangeAfter(slot))
      const factor = this.shifts.at(slot)
      const kind = spans.findIndex((length) => slot % length === 0 && slot + length <= even)
      const length = spans[kind]
      if (length) {
        appendBar(bar, scaleBar(this.whole(kind, slot / length), factor))
        slot += length
      } else {
        const start = slot % slots.minute
        const end = Math.min(slots.minute, start + even - slot)
        appendBar(bar, scaleBar(this.part(slot, start, end), factor))
        slot += end - start
      }
    }
    return bar.volume ? bar : undefined
  }

  /** `until` is excluded. Finds a price of at most `low` or at least `high`. */
  findPrice(from: number, until: number, low: number, high: number): number | undefined {
    let slot = Math.max(from, this.firstSlot)
    while (slot < until) {
      const even = this.shifts.nextChangeAfter(slot)
      const factor = this.shifts.at(slot)
      const quiet = spans.find((length, kind) => {
        if (slot % length || slot + length > even) return false
        const bar = scaleBar(this.whole(kind, slot / length), factor)
        return bar.low > low && bar.high < high
      })
      const price = quiet ? 0 : this.priceAt(slot)
      if (!quiet && (price <= low || price >= high)) return slot
      slot += quiet ?? 1
    }
    return undefined
  }

  /** The last 24 hours, to the minute. Before the opening, an empty bar at the opening price. */
  lastDay(now: number): Bar {
    const end = this.latestSlot(now) + 1
    const minute = Math.floor((end - 1) / slots.minute)
    const minuteStart = minute * slots.minute
    if (this.wholeMinutes.until !== minute)
      this.wholeMinutes = {
        until: minute,
        bar: this.between(minuteStart + slots.minute - slots.day, minuteStart),
      }
    const day = { ...(this.wholeMinutes.bar ?? emptyBar()) }
    const running = this.between(minuteStart, end)
    if (running) appendBar(day, running)
    if (day.volume) return day
    const price = this.lastPrice(now)
    return { open: price, high: price, low: price, close: price, volume: 0 }
  }

  private priceAt(slot: number): number {
    return shiftPrice(this.minute(slot).prices[slot % slots.minute] ?? 0, this.shifts.at(slot))
  }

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

  private timeOf(slot: number): number {
    return timeOfSlot(slot) + Math.floor(slotMs * noiseAt(this.profile.ownSeed, slot))
  }

  private minute(slot: number): Minute {
    const number = Math.floor(slot / slots.minute)
    const cached = this.minutes[number % 2]
    if (cached?.number === number) return cached
    const bar = this.whole(3, number)
    const seed = hash(this.profile.ownSeed, number)
    const minute = { number, ...createTrades(bar, slots.minute, seed) }
    this.minutes[number % 2] = minute
    return minute
  }

  /** One whole day (0), hour (1), five minutes (2) or minute (3), by its number since 1970. */
  private whole(kind: number, number: number): Bar {
    const length = spans[kind] ?? slots.day
    const outer = spans[kind - 1]
    if (!outer) return this.day(number)
    const pieces = outer / length
    const of = Math.floor(number / pieces)
    let last = this.cache[kind]
    if (last?.of !== of) {
      const seed = hash(this.profile.seed + kind, of)
      last = { of, bars: splitBar(this.whole(kind - 1, of), pieces, length, seed) }
      this.cache[kind] = last
    }
    return last.bars[number % pieces] ?? this.day(number)
  }

  private day(number: number): Bar {
    const { seed, volatility, lots } = this.profile
    const open = this.priceAtDawn(number)
    const close = this.priceAtDawn(number + 1)
    const beyond = (place: number) => volatility * (0.1 + 0.8 * noiseAt(seed + place, number) ** 2)
    const high = Math.round(Math.max(open, close) * (1 + beyond(1)))
    const low = Math.max(1, Math.round(Math.min(open, close) * (1 - beyond(2))))
    const relativeRange = (high - low) / (open * volatility)
    const volume = Math.round(lots * (0.4 + 0.6 * noiseAt(seed + 3, number)) * (0.5 + 0.3 * relativeRange))
    return { open, high, low, close, volume: Math.max(volume, 2 * slots.day) }
  }

  /** Adds up waves with lengths from a day to half a year. Longer waves are higher. */
  private priceAtDawn(day: number): number {
    const { seed, level, premium, volatility } = this.profile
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

const shiftPrice = (price: number, factor: number) =>
  factor === 1 ? price : Math.max(1, Math.round(price * factor))

const scaleBar = (bar: Bar, factor: number): Bar =>
  factor === 1
    ? bar
    : {
        open: shiftPrice(bar.open, factor),
        high: shiftPrice(bar.high, factor),
        low: shiftPrice(bar.low, factor),
        close: shiftPrice(bar.close, factor),
        volume: bar.volume,
      }
