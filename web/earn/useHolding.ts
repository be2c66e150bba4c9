import { succeeded } from '@common/backend/endpoint'
import { earn } from '@common/backend/earn'
import { useBusy } from '@common/asking/busy'
import { call } from '@common/halves/half'
import { shallowRef, watch } from 'vue'
import { outcomeOf, tellRefusal } from '@common/asking/outcome'
import { sendMoney } from '../requests/sendMoney'
import { useLanguage } from '../session/useLanguage'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { useAutoSubscribe } from './useAutoSubscribe'

/** When a redemption was asked for, and when it is paid out. Both are missing when the answer got lost. */
interface Redemption {
  dateSumbit?: number
  datePass?: number
}

/** What the member has put into a product, until he takes it back. */
export function useHolding(orderId: string) {
  const { t } = useLanguage()
  const find = () => call(earn.order, { orderId })
  const holding = useFirstLoad(find, undefined, { mayEnd: true })
  const auto = useAutoSubscribe(async () => (await find()).data?.isAuto)
  watch(
    () => holding.data,
    (known) => known && auto.take(known.orderNo, known.isAuto),
  )

  const redeemed = shallowRef<Redemption>()
  const { busy, run } = useBusy()
  const redeem = () =>
    run(async () => {
      if (!holding.data || redeemed.value) return
      const { orderNo } = holding.data
      const redeeming = sendMoney('redemption', { orderNo }, t('finance.redemptionSuccess'))
      const answer = await outcomeOf(redeeming, async () => {
        const known = (await find()).data
        return known && known.status !== 1
      })
      if (succeeded(answer)) {
        redeemed.value = answer.data ?? {}
        return
      }
      tellRefusal(answer)
      await holding.renew()
    })

  return { holding, auto, busy, redeem, redeemed }
}
