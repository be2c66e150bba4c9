interface SharedStorage {
  get(name: string): string
  set(name: string, value: string, days?: number): void
}

/** The exchange's time zone, UTC+8, in ms. Its days begin at midnight there. */
export const exchangeZoneMs = 8 * 3_600_000

const storageKey = 'quon_clock'
let storage: SharedStorage | undefined

export const storeClockOffsetIn = (shared: SharedStorage): void => void (storage = shared)

/** How far the exchange's clock is ahead of the phone's. */
const readOffsetMs = (): number => Number(storage?.get(storageKey)) || 0

/** Returns the time of the exchange, by which its deadlines count. The phone's clock may be wrong. */
export const exchangeNow = (): number => Date.now() + readOffsetMs()

/**
 * Corrects the clock offset by the `date` header of a response. The header has only whole seconds, so an offset that is right
 * within a second stays. A proxy may have cached the response for `age` seconds.
 */
export function syncExchangeTime(date: string | undefined, requestedAt: number, age?: string): void {
  const second = Date.parse(date ?? '') + (Number(age) || 0) * 1000
  if (Number.isNaN(second)) return
  const offsetMs = readOffsetMs()
  const newOffsetMs = Math.max(second - Date.now(), Math.min(offsetMs, second + 1000 - requestedAt))
  if (newOffsetMs !== offsetMs) storage?.set(storageKey, String(newOffsetMs), 30)
}
