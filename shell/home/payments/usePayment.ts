import { succeeded } from '@common/backend/endpoint'
import { payments } from '@common/backend/payments'
import { useBusy } from '@common/asking/busy'
import { isNumeric } from '@common/numbers'
import { createDecimal } from '@common/numbers/decimal'
import type { PaymentOrder } from '@common/money/paymentCode'
import type { Figure } from '@common/records/wallets'
import { phone, toast, usePage } from '@kit'
import { shallowRef } from 'vue'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import { tellOutcome } from '@common/asking/outcome'
import { paymentsMade } from './paymentsMade'

/** Pays a merchant's order from the spot account, with a code that goes to the member's phone. */
export function usePayment(order: PaymentOrder & { balance: Figure }) {
  const t = useTexts()
  const popup = usePage()
  const isEnough = createDecimal(order.balance).greaterThanOrEqualTo(order.amount)
  /** Before the first attempt, so that a lost answer can be looked up. */
  const before = isEnough ? paymentsMade(order) : undefined

  const code = shallowRef('')
  const isPaid = shallowRef(false)
  const paying = useBusy()

  /** Whoever has the key can write a code that shows less than its order takes. */
  let isForged = false
  async function sendCode() {
    const answer = await call(payments.sendCode, { orderNo: order.orderNo })
    const { coinSign = order.coinSign, amount } = answer.data ?? {}
    const isSame = !isNumeric(amount) || createDecimal(amount).equals(order.amount)
    if (coinSign === order.coinSign && isSame) return answer
    isForged = true
    toast(t.value.payMismatch)
    return undefined
  }

  const pay = () =>
    paying.run(async () => {
      if (isForged) return toast(t.value.payMismatch)
      if (!code.value) return toast(t.value.plsInputCode)
      phone.keyboard.hide()
      const paid = await call(payments.confirm, { orderNo: order.orderNo, code: code.value })
      isPaid.value = succeeded(paid) || (paid.isLost === true && (await hasArrived()))
      if (!isPaid.value) return tellOutcome(paid)
      phone.media.play('/static/public/pay.mp3')
      if (!popup.isShown()) toast(t.value.paySuccess)
    })

  async function hasArrived(): Promise<boolean> {
    const [known, now] = [await before, await paymentsMade(order)]
    return known !== undefined && now !== undefined && now > known
  }

  return {
    isEnough,
    isPaid,
    isPaying: paying.busy,
    pay,
    code,
    sendCode,
  }
}
