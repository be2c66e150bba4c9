import { exchangeZoneMs } from '@common/time/exchangeTime'

const hour = 3_600_000
const day = 24 * hour

/**
 * Milliseconds until longs and shorts pay each other next: at the full hours of the day that `intervalHour` divides. 0
 * without an interval.
 */
export function untilFunding(now: number, intervalHour: number | undefined): number {
  if (!intervalHour || !(intervalHour > 0)) return 0
  const interval = intervalHour * hour
  return interval - (((now + exchangeZoneMs) % day) % interval)
}
