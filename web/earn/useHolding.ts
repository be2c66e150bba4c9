import { succeeded } from '@common/backend/endpoint'
import { earn } from '@common/backend/earn'
import { useBusy } from '@common/async/busy'
import { call, memberId } from '@common/runtime/runtime'
import { shallowRef, watch } from 'vue'
import { showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import { useLanguage } from '../session/useLanguage'
import { useAutoSubscribe } from './useAutoSubscribe'

interface Redemption {
  dateSumbit?: number
  datePass?: number
}

export function useHolding(orderId: string) {
  const holding = useAsyncData(() => call(earn.order, { orderId }), memberId, { mayEnd: true })
  const auto = useAutoSubscribe(() => holding.refresh())
  watch(
    () => holding.data,
    (loaded) => loaded && auto.setHolding(loaded.orderNo, loaded.isAuto),
  )

  const { t } = useLanguage()
  const redeemed = shallowRef<Redemption>()
  const { busy, run } = useBusy()
  const redeem = () =>
    run(async () => {
      if (!holding.data || redeemed.value) return
      const { orderNo } = holding.data
      const response = await call(
        { ...earn.redeem, successText: t('finance.redemptionSuccess') },
        { orderNo },
      )
      if (succeeded(response)) {
        redeemed.value = response.data ?? {}
        return
      }
      showError(response)
      await holding.refresh()
    })

  return { holding, auto, busy, redeem, redeemed }
}
