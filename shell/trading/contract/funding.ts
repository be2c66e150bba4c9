const hour = 3_600_000

/**
 * Milliseconds until longs and shorts pay each other next: at the full hours of the day that `intervalHour` divides.
 * Within such an hour the count runs to the next one. 0 without an interval.
 */
export function untilFunding(now: Date, intervalHour: number | undefined): number {
  if (!intervalHour || !(intervalHour > 0)) return 0
  const hours = now.getHours()
  const next = (Math.floor(hours / intervalHour) + 1) * intervalHour
  const begun = new Date(now).setMinutes(0, 0, 0)
  return begun + (next - hours) * hour - now.getTime()
}
