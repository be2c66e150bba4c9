/*
 * Turns the trades of a tape into candles for charts and for live updates. Time is counted in
 * slots here, and a period maps any slot to the first one of its candle. The history steps back
 * from the newest candle by means of that mapping, while the running candle is the one that holds
 * the latest slot. Both use the same function to sum up the trades, so they agree on a candle that
 * is still growing.
 */
import type { CandleRow } from '@common/records/markets'
import { toDecimalNumber } from './decimals'
import type { Listing } from './listings'
import { slotAt, slots, timeOfSlot } from './tape'

export interface Period {
  /** The name in chart requests. */
  resolution: string
  /** The name in live candles. */
  name: string
  /** The first slot of the candle that contains a slot. */
  begin(slot: number): number
  /**
   * The length of the longest candle. Begin plus this must land in the next candle, whose begin is
   * then the end of this one: 1 April plus 31 days is 2 May, which leads to 1 May.
   */
  maxSlots: number
}

const everySlots = (count: number) => ({ begin: (slot: number) => slot - (slot % count), maxSlots: count })

export const periods: readonly Period[] = [
  { resolution: '1', name: '1min', ...everySlots(slots.minute) },
  { resolution: '5', name: '5min', ...everySlots(slots.fiveMinutes) },
  { resolution: '15', name: '15min', ...everySlots(3 * slots.fiveMinutes) },
  { resolution: '30', name: '30min', ...everySlots(6 * slots.fiveMinutes) },
  { resolution: '60', name: '1hour', ...everySlots(slots.hour) },
  { resolution: '4H', name: '4hour', ...everySlots(4 * slots.hour) },
  { resolution: '1D', name: '1day', ...everySlots(slots.day) },
  { resolution: '1W', name: '1week', begin: firstOfWeek, maxSlots: 7 * slots.day },
  { resolution: '1M', name: '1mon', begin: firstOfMonth, maxSlots: 31 * slots.day },
]

/** Weeks begin on Monday. Day 0 was a Thursday. */
function firstOfWeek(slot: number): number {
  const day = Math.floor(slot / slots.day)
  // Day 10 is a Sunday: (10 + 3) % 7 is 6, which leads back to day 4, a Monday.
  return (day - ((day + 3) % 7)) * slots.day
}

function firstOfMonth(slot: number): number {
  const day = Math.floor(slot / slots.day)
  // Day 45 is 15 February 1970, so 45 - 15 + 1 gives day 31, the first of February. Reading the
  // date in UTC keeps the machine's time zone out.
  return (day - new Date(day * 86_400_000).getUTCDate() + 1) * slots.day
}

/** Per response. Charts request older candles as they scroll. */
const maxCandles = 5_000

export function candleHistory(
  listing: Listing,
  period: Period,
  from: number,
  to: number,
  now: number,
): CandleRow[] {
  const { firstSlot } = listing.tape
  const latest = listing.tape.latestSlot(now)
  // A candle counts if it begins within the span. The very first may begin before the first trade,
  // hence the begin of its period.
  const oldest = Math.max(slotAt(from - 1) + 1, period.begin(firstSlot))
  const rows: CandleRow[] = []
  let begin = period.begin(Math.min(slotAt(to), latest))
  // The slot before a begin lies in the previous candle, however long that is. Going backwards,
  // the limit cuts off the oldest candles.
  for (; begin >= oldest && rows.length < maxCandles; begin = period.begin(begin - 1)) {
    const row = candle(listing, period, begin, latest)
    if (row) rows.push(row)
  }
  return rows.reverse()
}

export function runningCandle(listing: Listing, period: Period, now: number): CandleRow | undefined {
  const latest = listing.tape.latestSlot(now)
  return candle(listing, period, period.begin(latest), latest)
}

function candle(listing: Listing, period: Period, begin: number, latest: number): CandleRow | undefined {
  const { tape, priceScale, lotScale } = listing
  // Ends a running candle after the latest slot, because the tape already knows later trades.
  const bar = tape.between(begin, Math.min(latest + 1, period.begin(begin + period.maxSlots)))
  if (!bar) return undefined
  const [open, high, low, close] = [bar.open, bar.high, bar.low, bar.close].map((ticks) =>
    toDecimalNumber(ticks, priceScale),
  ) as [number, number, number, number]
  return [timeOfSlot(begin), open, high, low, close, toDecimalNumber(bar.volume, lotScale)]
}
