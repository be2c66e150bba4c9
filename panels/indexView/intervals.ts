export interface Interval {
  /** What native pages call it, and requests for older candles too. */
  name: string
  /** What live candles call it, in the order in which they are tried. */
  live: readonly string[]
  /** Of its longest candle, in ms. */
  length: number
  /** Long candles begin at midnight in UTC+8; this much later they stand on the same day everywhere. */
  shift: number
}

const minute = 60_000
const hour = 60 * minute
const day = 24 * hour

const short = (minutes: number): Interval => ({
  name: String(minutes),
  live: [`${minutes}min`],
  length: minutes * minute,
  shift: 0,
})
const shift = 8 * hour

const start: Interval = { name: '60', live: ['60min', '1hour'], length: hour, shift: 0 }

const intervals: readonly Interval[] = [
  short(1),
  short(5),
  short(15),
  short(30),
  start,
  { name: '4H', live: ['240min', '4hour'], length: 4 * hour, shift: 0 },
  { name: '1D', live: ['1day'], length: day, shift },
  { name: '1W', live: ['1week'], length: 7 * day, shift },
  { name: '1M', live: ['1mon'], length: 31 * day, shift },
]

export const intervalOf = (name: string | null): Interval =>
  intervals.find((interval) => interval.name === name) ?? start
