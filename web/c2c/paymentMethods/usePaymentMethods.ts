import { paymentMethods } from '@common/backend/c2c'
import { houseDesk } from '@common/backend/desks'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { call, toast, usePageVisibility } from '@common/runtime/runtime'
import { dataOf, showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import type { PaymentMethod } from '@common/records/c2c/paymentMethods'
import { shallowRef } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import { confirm } from '../../views/dialog/ask'

export function usePaymentMethods() {
  const { t } = useLanguage()
  /** The card number that the exchange's own desk pays to. */
  const deskCard = shallowRef<string>()
  const methods = useAsyncData(() => {
    void dataOf(call(houseDesk.card)).then((card) => (deskCard.value = card?.bankCardNo))
    return call(paymentMethods.own)
  })
  usePageVisibility().onReturn(() => void methods.refresh())

  const { busy, run } = useBusy()
  const remove = ({ payAccountNo, payType }: PaymentMethod) =>
    run(async () => {
      if (!(await confirm({ text: t('c2c.confirmDelPayment'), confirm: t('delete') }))) return
      const response = await call(paymentMethods.remove, { payAccountNo, payType })
      if (succeeded(response)) toast(t('shancgg'))
      else showError(response)
      await methods.refresh()
    })

  const isPaidByDesk = ({ payType, payAccountNo }: PaymentMethod) =>
    payType === 1 && Boolean(payAccountNo) && payAccountNo === deskCard.value

  return { methods, isPaidByDesk, busy, remove }
}
