import { exchangeZoneMs } from '@common/time/exchangeTime'

const hourMs = 3_600_000
const dayMs = 24 * hourMs

/** Milliseconds until the next funding, which is paid at the hours of the day that `intervalHour` divides. 0 without one. */
export function msUntilFunding(now: number, intervalHour: number | undefined): number {
  if (!intervalHour || !(intervalHour > 0)) return 0
  const intervalMs = intervalHour * hourMs
  return intervalMs - (((now + exchangeZoneMs) % dayMs) % intervalMs)
}
