import { parseRecord } from '@common/records/json'
import { phone } from '@kit'

const key = 'tarv_lumo_home_ad_ids'
const day = 86_400_000

/** Banners that stay away for a day. */
export function hiddenBanners(now = Date.now()): ReadonlySet<string> {
  const { date, ids } = parseRecord<{ date?: unknown; ids?: unknown }>(phone.storage.get(key)) ?? {}
  if (now - Number(date ?? 0) < day) return new Set(Array.isArray(ids) ? ids.map(String) : [])
  phone.storage.set(key, JSON.stringify({ date: 0 }))
  return new Set()
}
