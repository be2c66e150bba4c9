import type { CandleRow } from '@common/records/markets'
import { decimal } from './decimals'
import type { Listing } from './listings'
import { slotAt, slots, timeOfSlot } from './tape'

export interface Period {
  /** What the chart asks for. */
  resolution: string
  /** What live candles are called. */
  name: string
  /** The first slot of the candle that a slot lies in. */
  begin(slot: number): number
  /** The slots of its longest candle. */
  length: number
}

const every = (length: number) => ({ begin: (slot: number) => slot - (slot % length), length })

export const periods: readonly Period[] = [
  { resolution: '1', name: '1min', ...every(slots.minute) },
  { resolution: '5', name: '5min', ...every(slots.fiveMinutes) },
  { resolution: '15', name: '15min', ...every(3 * slots.fiveMinutes) },
  { resolution: '30', name: '30min', ...every(6 * slots.fiveMinutes) },
  { resolution: '60', name: '1hour', ...every(slots.hour) },
  { resolution: '4H', name: '4hour', ...every(4 * slots.hour) },
  { resolution: '1D', name: '1day', ...every(slots.day) },
  { resolution: '1W', name: '1week', begin: firstOfWeek, length: 7 * slots.day },
  { resolution: '1M', name: '1mon', begin: firstOfMonth, length: 31 * slots.day },
]

/** Weeks begin on Monday; day 0 of the count was a Thursday. */
function firstOfWeek(slot: number): number {
  const day = Math.floor(slot / slots.day)
  return (day - ((day + 3) % 7)) * slots.day
}

function firstOfMonth(slot: number): number {
  const day = Math.floor(slot / slots.day)
  return (day - new Date(day * 86_400_000).getUTCDate() + 1) * slots.day
}

/** More are never given at once; a chart that scrolls back asks again. */
const mostCandles = 5_000

/** The candles that begin within a stretch of time, the oldest first. */
export function history(
  listing: Listing,
  period: Period,
  from: number,
  to: number,
  now: number,
): CandleRow[] {
  const { firstSlot } = listing.tape
  const latest = listing.tape.latestSlot(now)
  const oldest = Math.max(slotAt(from - 1) + 1, period.begin(firstSlot))
  const rows: CandleRow[] = []
  let begin = period.begin(Math.min(slotAt(to), latest))
  for (; begin >= oldest && rows.length < mostCandles; begin = period.begin(begin - 1)) {
    const row = candle(listing, period, begin, latest)
    if (row) rows.push(row)
  }
  return rows.reverse()
}

/** The candle that is still moving; none before its first trade. */
export function runningCandle(listing: Listing, period: Period, now: number): CandleRow | undefined {
  const latest = listing.tape.latestSlot(now)
  return candle(listing, period, period.begin(latest), latest)
}

function candle(listing: Listing, period: Period, begin: number, latest: number): CandleRow | undefined {
  const { tape, priceScale, lotScale } = listing
  const bar = tape.between(begin, Math.min(latest + 1, period.begin(begin + period.length)))
  if (!bar) return undefined
  const [open, high, low, close] = [bar.open, bar.high, bar.low, bar.close].map((ticks) =>
    decimal(ticks, priceScale),
  ) as [number, number, number, number]
  return [timeOfSlot(begin), open, high, low, close, decimal(bar.volume, lotScale)]
}
