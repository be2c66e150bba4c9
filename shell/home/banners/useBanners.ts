/*
 * Loads up to 20 banners for the home screen and drops those whose ids are on the device's list of
 * hidden ones.
 */
import { activities } from '@common/backend/activities'
import { rowsOf, succeeded } from '@common/backend/endpoint'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { call } from '../../requests/exchange'
import { useStoredContent } from '../useStoredContent'

export const useBanners = (refreshCount: () => number) =>
  useStoredContent('home_banners', refreshCount, async () => {
    const response = await call(activities.advertisements, { pageNo: 1, pageSize: 20, advertiseLocation: 0 })
    const hiddenIds = hiddenBanners()
    // A failed response gives undefined, which keeps it apart from a success without banners.
    return succeeded(response)
      ? rowsOf(response.data?.content, 'url')?.filter(({ id }) => !hiddenIds.has(String(id)))
      : undefined
  })

const dayMs = 86_400_000

function hiddenBanners(now = Date.now()): ReadonlySet<string> {
  const { date, ids } = deviceStorage.hiddenBanners.get() ?? {}
  // Without a record the date counts as 0, so nothing is hidden.
  if (now - Number(date ?? 0) < dayMs) return new Set(Array.isArray(ids) ? ids.map(String) : [])
  deviceStorage.hiddenBanners.set({ date: 0 })
  return new Set()
}
