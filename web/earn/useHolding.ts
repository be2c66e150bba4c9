import { succeeded } from '@common/backend/endpoint'
import { earn } from '@common/backend/earn'
import { useBusy } from '@common/busy'
import { shallowRef, watch } from 'vue'
import { ask, tellRefusal } from '../lib/answers'
import { useAnswer } from '../lib/useAnswer'
import { useLanguage } from '../lib/useLanguage'
import { explain } from '../views/dialog/ask'
import { useAutoSubscribe } from './useAutoSubscribe'

/** When a redemption was asked for, and when it is paid out. */
interface Redemption {
  dateSumbit?: number
  datePass?: number
}

/** What the member has put into a product, until he takes it back. */
export function useHolding(orderId: string) {
  const { t } = useLanguage()
  const find = () => ask(earn.order, { orderId })
  const holding = useAnswer(find)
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
      const answer = await ask(earn.redeem, { orderNo: holding.data.orderNo })
      if (succeeded(answer)) {
        redeemed.value = answer.data ?? {}
        return
      }
      if (answer.isLost) await explain({ text: t('outcomeUnknown') })
      else tellRefusal(answer)
      await holding.renew()
    })

  return { holding, auto, busy, redeem, redeemed }
}
