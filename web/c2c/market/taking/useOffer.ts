import { ads, paymentMethods } from '@common/backend/c2c'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { call, memberId, usePageVisibility } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { type Ad, readAd } from '@common/records/c2c/ads'
import type { PaymentMethod } from '@common/records/c2c/paymentMethods'
import { type DecimalValue, availableIn } from '@common/records/wallets'
import { monotonicNow } from '@common/time/monotonicNow'
import { computed, shallowRef } from 'vue'
import { payTypesOf } from '../payTypesOf'
import { usablePaymentMethods } from './draft'

/** How often the price is asked for, in ms. */
export const priceLife = 45_000

/** The ad that the member is about to take, with its price as it is now. A seller also needs his coins and accounts. */
export function useOffer(advertiseNo: string) {
  const askedAt = shallowRef(0)
  /** Why the ad wasn't to be had when it was asked for last. */
  const refusal = shallowRef<Envelope>()

  const offer = useAsyncData(async () => {
    const answer = await call(ads.ad, { advertiseNo })
    refusal.value = succeeded(answer) && answer.data ? undefined : answer
    if (!succeeded(answer) || !answer.data) return { ...answer, data: undefined }
    askedAt.value = monotonicNow()
    return { ...answer, data: readAd(answer.data) }
  })
  offer.keepFresh(priceLife)

  const own = useAsyncData(
    () => loadOwn(offer.data),
    () => (offer.data?.side === 'seller' ? memberId() : undefined),
  )
  own.keepFresh(priceLife)
  usePageVisibility().onReturn(() => {
    void offer.renew()
    if (own.data) void own.renew()
  })

  return {
    offer,
    refusal,
    askedAt,
    balance: computed(() => own.data?.balance),
    accounts: computed(() => own.data?.accounts),
    own,
  }
}

interface SellerData {
  balance?: DecimalValue
  accounts: readonly PaymentMethod[]
}

async function loadOwn(ad?: Ad): Promise<Envelope<SellerData>> {
  const [wallet, groups] = await Promise.all([
    call(wallets.assetsCoin, { coin: ad?.coinUnit }),
    call(paymentMethods.groups, { frenchCurrency: ad?.frenchCurrency }),
  ])
  if (!ad || !succeeded(wallet)) return { ...wallet, data: undefined }
  if (!succeeded(groups) || !groups.data) return { ...groups, data: undefined }
  const accounts = usablePaymentMethods(groups.data, payTypesOf(ad))
  return { code: 0, data: { balance: wallet.data && availableIn(wallet.data), accounts } }
}
