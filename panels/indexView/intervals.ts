export interface Interval {
  /** Its name in native pages and in requests. */
  name: string
  /** Its names in live messages, in the order in which they are tried. */
  liveNames: readonly string[]
  maxCandleMs: number
  /** Days and longer begin at midnight in UTC+8; with this shift they show the same date in every time zone. */
  shiftMs: number
}

const minute = 60_000
const hour = 60 * minute
const day = 24 * hour

const minuteInterval = (minutes: number): Interval => ({
  name: String(minutes),
  liveNames: [`${minutes}min`],
  maxCandleMs: minutes * minute,
  shiftMs: 0,
})
const utc8ShiftMs = 8 * hour

const defaultInterval: Interval = { name: '60', liveNames: ['60min', '1hour'], maxCandleMs: hour, shiftMs: 0 }

const intervals: readonly Interval[] = [
  minuteInterval(1),
  minuteInterval(5),
  minuteInterval(15),
  minuteInterval(30),
  defaultInterval,
  { name: '4H', liveNames: ['240min', '4hour'], maxCandleMs: 4 * hour, shiftMs: 0 },
  { name: '1D', liveNames: ['1day'], maxCandleMs: day, shiftMs: utc8ShiftMs },
  { name: '1W', liveNames: ['1week'], maxCandleMs: 7 * day, shiftMs: utc8ShiftMs },
  { name: '1M', liveNames: ['1mon'], maxCandleMs: 31 * day, shiftMs: utc8ShiftMs },
]

export const findInterval = (name: string | null): Interval =>
  intervals.find((interval) => interval.name === name) ?? defaultInterval
