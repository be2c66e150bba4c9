import { ads } from '@common/backend/c2c'
import { call } from '@common/runtime/runtime'
import { mapPage, pageOf, usePages } from '@common/async/paging'
import { type Ad, readAd } from '@common/records/c2c/ads'
import type { PayType } from '@common/records/c2c/paymentMethods'
import { directionOf, type TradeSide } from '@common/records/c2c/sides'
import { monotonicNow } from '@common/time/monotonicNow'
import { onActivated, watch } from 'vue'
import { marketCoin } from '../../marketCoin'

/** What a taker wants of an ad. */
export interface AdFilter {
  /** In the ads' currency, without commas. */
  amount: string
  /** Any of them; none means all. */
  payTypes: readonly PayType[]
  isVerified: boolean
}

export const noFilter: AdFilter = { amount: '', payTypes: [], isVerified: false }

/**
 * Prices that are older than this, in ms, are asked for again as soon as they are looked at. No member places an ad of
 * his own in less time: it is there when he comes back.
 */
const maxAgeMs = 5000

/** The ads on which the member would buy, or sell. */
export function useAds(side: TradeSide, filter: () => AdFilter) {
  let fetchedAt = 0
  const list = usePages<Ad>(async (pageNo, pageSize) => {
    const { amount, payTypes, isVerified } = filter()
    if (pageNo === 1) fetchedAt = monotonicNow()
    const answer = await call(ads.offered, {
      advertiseDirection: directionOf(side),
      coinUnit: marketCoin,
      amount,
      payTypes: payTypes.join(),
      merchantType: isVerified ? 1 : undefined,
      pageNo,
      pageSize,
    })
    return mapPage(pageOf(answer), readAd)
  })
  watch(filter, () => void list.refresh({ clear: true }))
  /** They are looked at again. */
  function refreshIfOld(): void {
    if (fetchedAt && monotonicNow() - fetchedAt > maxAgeMs) void list.refresh({ quiet: true })
  }
  onActivated(refreshIfOld)
  return { ...list, refreshIfOld }
}
