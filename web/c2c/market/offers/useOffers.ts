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
export interface OfferFilter {
  /** In the ads' currency, without commas. */
  amount: string
  /** Any of them; none means all. */
  ways: readonly PayType[]
  isVerified: boolean
}

export const noFilter: OfferFilter = { amount: '', ways: [], isVerified: false }

/**
 * Prices that are older than this, in ms, are asked for again as soon as they are looked at. No member places an ad of
 * his own in less time: it is there when he comes back.
 */
const fresh = 5000

/** The ads on which the member would buy, or sell. */
export function useOffers(side: TradeSide, filter: () => OfferFilter) {
  let askedAt = 0
  const offers = usePages<Ad>(async (pageNo, pageSize) => {
    const { amount, ways, isVerified } = filter()
    if (pageNo === 1) askedAt = monotonicNow()
    const answer = await call(ads.offered, {
      advertiseDirection: directionOf(side),
      coinUnit: marketCoin,
      amount,
      payTypes: ways.join(),
      merchantType: isVerified ? 1 : undefined,
      pageNo,
      pageSize,
    })
    return mapPage(pageOf(answer), readAd)
  })
  watch(filter, () => void offers.refresh({ clear: true }))
  /** They are looked at again. */
  function catchUp(): void {
    if (askedAt && monotonicNow() - askedAt > fresh) void offers.refresh({ quiet: true })
  }
  onActivated(catchUp)
  return { ...offers, catchUp }
}
