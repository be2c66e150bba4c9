import type { Period } from 'klinecharts'

export interface Interval extends Period {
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

const short = (name: string, span: number): Interval => ({
  name,
  live: [`${span}min`],
  type: 'minute',
  span,
  length: span * minute,
  shift: 0,
})
const long = { span: 1, shift: 8 * hour }

const start: Interval = {
  name: '60',
  live: ['60min', '1hour'],
  type: 'hour',
  span: 1,
  length: hour,
  shift: 0,
}

const intervals: readonly Interval[] = [
  short('1', 1),
  short('5', 5),
  short('15', 15),
  short('30', 30),
  start,
  { name: '4H', live: ['240min', '4hour'], type: 'hour', span: 4, length: 4 * hour, shift: 0 },
  { name: '1D', live: ['1day'], type: 'day', length: day, ...long },
  { name: '1W', live: ['1week'], type: 'week', length: 7 * day, ...long },
  { name: '1M', live: ['1mon'], type: 'month', length: 31 * day, ...long },
]

export const intervalOf = (name: string | null): Interval =>
  intervals.find((interval) => interval.name === name) ?? start
