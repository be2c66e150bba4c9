/*
 * Keeps one ad up to date and, if its side is 'seller', the member's balance and usable payment
 * methods as well. The ad has to load first, because the second load takes coin, currency and
 * payment types from it. Both loads are kept fresh at the same 45-second interval and refreshed
 * when the user returns to the page.
 */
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

export const priceRefreshMs = 45_000

export function useAd(advertiseNo: string) {
  // Set only by a successful load, so after a failed refresh it still gives the age of the ad on
  // screen.
  const fetchedAt = shallowRef(0)
  /** The last failed response, while an older ad is still shown. */
  const refusal = shallowRef<Envelope>()

  const load = useAsyncData(async () => {
    const response = await call(ads.ad, { advertiseNo })
    refusal.value = succeeded(response) && response.data ? undefined : response
    // A success without data counts as a refusal too, since it holds no ad to show.
    if (!succeeded(response) || !response.data) return { ...response, data: undefined }
    fetchedAt.value = monotonicNow()
    return { ...response, data: readAd(response.data) }
  })
  load.keepFresh(priceRefreshMs)

  // Keyed by the member for side 'seller' and by undefined otherwise, as a buyer needs neither
  // balance nor payment methods.
  const sellerLoad = useAsyncData(
    () => loadSellerData(load.data),
    () => (load.data?.side === 'seller' ? memberId() : undefined),
  )
  sellerLoad.keepFresh(priceRefreshMs)
  usePageVisibility().onReturn(() => {
    void load.refresh()
    if (sellerLoad.data) void sellerLoad.refresh()
  })

  return {
    load,
    refusal,
    fetchedAt,
    balance: computed(() => sellerLoad.data?.balance),
    methods: computed(() => sellerLoad.data?.methods),
    sellerLoad,
  }
}

interface SellerData {
  balance?: DecimalValue
  methods: readonly PaymentMethod[]
}

async function loadSellerData(ad?: Ad): Promise<Envelope<SellerData>> {
  const [wallet, groups] = await Promise.all([
    call(wallets.spotWallet, { coin: ad?.coinUnit }),
    call(paymentMethods.groups, { frenchCurrency: ad?.frenchCurrency }),
  ])
  // Either failure fails the whole load, and the wallet's is reported first if both fail. The
  // spread keeps the code and message for whoever shows the error.
  if (!ad || !succeeded(wallet)) return { ...wallet, data: undefined }
  if (!succeeded(groups) || !groups.data) return { ...groups, data: undefined }
  const methods = usablePaymentMethods(groups.data, payTypesOf(ad))
  return { code: 0, data: { balance: wallet.data && availableIn(wallet.data), methods } }
}
