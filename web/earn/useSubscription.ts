import { type Envelope, succeeded } from '@common/backend/endpoint'
import { earn } from '@common/backend/earn'
import { wallets } from '@common/backend/wallets'
import { useBusy } from '@common/async/busy'
import { call, memberId, toast, usePageVisibility } from '@common/runtime/runtime'
import { isNumeric, toNumberString } from '@common/numbers'
import type { EarnProduct, EarnSubscription } from '@common/records/earn'
import { availableIn } from '@common/records/wallets'
import { interpolateOrAppend } from '@common/texts/interpolate'
import { routes } from '@common/routes'
import { computed, shallowRef } from 'vue'
import { showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import { useLanguage } from '../session/useLanguage'
import { showUnknownOutcome } from '../views/dialog/showUnknownOutcome'
import { isFixed, problemWith, summaryOf } from './subscription'

interface Offer {
  product: EarnProduct
  /** Available in the spot account. */
  balance: string
}

export function useSubscription(id: string) {
  const { t } = useLanguage()
  const offer = useAsyncData(() => fetchOffer(id), memberId)
  usePageVisibility().onReturn(() => void offer.refresh())

  const amount = shallowRef('')
  const isAuto = shallowRef(false)
  const summary = computed(() => (offer.data ? summaryOf(amount.value, offer.data.product) : {}))
  const subscribed = shallowRef<Partial<EarnSubscription>>()

  function fillMax(): void {
    if (offer.data) amount.value = toNumberString(offer.data.balance, 8)
  }

  const { busy, run } = useBusy()
  const subscribe = () =>
    run(async () => {
      if (!offer.data || subscribed.value) return
      const { product, balance } = offer.data
      const [problem, detail = ''] = problemWith(summary.value, product, balance) ?? []
      if (problem) return toast(interpolateOrAppend(t(problem), { number: detail }))
      const request = {
        id,
        count: summary.value.amount?.toFixed() ?? '',
        isAuto: isFixed(product) && isAuto.value,
        term: product.term,
      }
      const response = await call({ ...earn.subscribe, successText: t('finance.congratulation') }, request)
      if (succeeded(response)) subscribed.value = response.data ?? {}
      else if (response.isUnknown)
        await showUnknownOutcome(response, routes.records.bills({ tradeType: 'financial' }))
      else {
        showError(response)
        void offer.refresh()
      }
    })

  return { offer, amount, isAuto, summary, fillMax, busy, subscribe, subscribed }
}

async function fetchOffer(id: string): Promise<Envelope<Offer>> {
  const product = await call(earn.product, { id })
  if (!succeeded(product) || !product.data) return { ...product, data: undefined }
  const wallet = await call(wallets.spotWallet, { coin: product.data.symbol })
  if (!succeeded(wallet)) return { ...wallet, data: undefined }
  const balance = wallet.data && availableIn(wallet.data)
  return {
    code: 0,
    data: { product: product.data, balance: isNumeric(balance) ? toNumberString(balance) : '0' },
  }
}
