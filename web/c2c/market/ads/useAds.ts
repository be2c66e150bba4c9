import { ads } from '@common/backend/c2c'
import { call } from '@common/runtime/runtime'
import { mapPage, pageOf, usePages } from '@common/async/paging'
import { type Ad, readAd } from '@common/records/c2c/ads'
import type { PayType } from '@common/records/c2c/paymentMethods'
import { directionOf, type TradeSide } from '@common/records/c2c/sides'
import { monotonicNow } from '@common/time/monotonicNow'
import { onActivated, watch } from 'vue'
import { marketCoin } from '../../marketCoin'

export interface AdFilter {
  /** In the ads' currency, without separators. */
  amount: string
  /** Any of these; none means all. */
  payTypes: readonly PayType[]
  isVerified: boolean
}

export const noFilter: AdFilter = { amount: '', payTypes: [], isVerified: false }

/** Older lists are reloaded when shown again. Shorter than placing an ad takes, so a new ad is there afterwards. */
const maxAgeMs = 5000

export function useAds(side: TradeSide, filter: () => AdFilter) {
  let fetchedAt = 0
  const list = usePages<Ad>(async (pageNo, pageSize) => {
    const { amount, payTypes, isVerified } = filter()
    if (pageNo === 1) fetchedAt = monotonicNow()
    const response = await call(ads.offered, {
      advertiseDirection: directionOf(side),
      coinUnit: marketCoin,
      amount,
      payTypes: payTypes.join(),
      merchantType: isVerified ? 1 : undefined,
      pageNo,
      pageSize,
    })
    return mapPage(pageOf(response), readAd)
  })
  watch(filter, () => void list.refresh({ clear: true }))
  function refreshIfOld(): void {
    if (fetchedAt && monotonicNow() - fetchedAt > maxAgeMs) void list.refresh({ quiet: true })
  }
  onActivated(refreshIfOld)
  return { ...list, refreshIfOld }
}
