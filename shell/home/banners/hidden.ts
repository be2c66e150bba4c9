/*
 * Reads from the device which banner ids are hidden, and resets the record once its date is a day
 * old.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'

const day = 86_400_000

/** Banners that stay away for a day. */
export function hiddenBanners(now = Date.now()): ReadonlySet<string> {
  const { date, ids } = deviceStorage.hiddenBanners.get() ?? {}
  if (now - Number(date ?? 0) < day) return new Set(Array.isArray(ids) ? ids.map(String) : [])
  deviceStorage.hiddenBanners.set({ date: 0 })
  return new Set()
}
