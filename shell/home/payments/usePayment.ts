import { type Envelope, succeeded } from '@common/backend/endpoint'
import { payments, type PaymentTerms } from '@common/backend/payments'
import { useBusy } from '@common/async/busy'
import { showOutcome } from '@common/async/outcome'
import { isNumeric } from '@common/numbers'
import { createDecimal } from '@common/numbers/decimal'
import type { PaymentOrder } from '@common/money/paymentCode'
import type { DecimalValue } from '@common/records/wallets'
import { phone, toast, usePage } from '@kit'
import { shallowRef } from 'vue'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import { watchPayments } from './paymentsMade'

type Money = Pick<PaymentTerms, 'coinSign' | 'amount'>

/**
 * The terms of each order as the exchange has named them, for as long as the app runs. The key for payment codes is public, so
 * a code can show another amount or merchant, and be scanned twice.
 */
const named = new Map<string, Partial<PaymentTerms>>()

/** Does the code show what the exchange has named? Some exchanges name nothing. */
const isSame = (order: PaymentTerms, { coinSign, amount, merchantName }: Partial<PaymentTerms>) =>
  (coinSign ?? order.coinSign) === order.coinSign &&
  (merchantName ?? order.merchantName) === order.merchantName &&
  (!isNumeric(amount) || createDecimal(amount).equals(order.amount))

/** Pays a merchant's order from the spot account, with a code that goes to the member's phone. */
export function usePayment(order: PaymentOrder & { balance: DecimalValue }) {
  const t = useTexts()
  const popup = usePage()
  const isEnough = createDecimal(order.balance).greaterThanOrEqualTo(order.amount)
  const newPayment = isEnough ? watchPayments() : async () => undefined

  const code = shallowRef('')
  /** What has been taken from the account. */
  const paid = shallowRef<Money>()
  const paying = useBusy()

  /** Why the order can't be paid; nothing when it can. */
  function problem(): string | undefined {
    const words = named.get(order.orderNo)
    if (!words) return t.value.getPayCode
    return isSame(order, words) ? undefined : t.value.payMismatch
  }

  async function sendCode(): Promise<Envelope | undefined> {
    const answer = await call(payments.sendCode, { orderNo: order.orderNo })
    if (succeeded(answer) || answer.data) named.set(order.orderNo, answer.data ?? {})
    if (problem() !== t.value.payMismatch) return answer
    toast(t.value.payMismatch)
    return undefined
  }

  const pay = () =>
    paying.run(async () => {
      const reason = problem() ?? (code.value ? undefined : t.value.plsInputCode)
      if (reason) return toast(reason)
      phone.keyboard.hide()
      const answer = await call(payments.confirm, { orderNo: order.orderNo, code: code.value })
      if (!succeeded(answer)) return showOutcome(answer)
      const isNamed = isNumeric(named.get(order.orderNo)?.amount)
      paid.value = (isNamed ? undefined : await newPayment()) ?? order
      phone.media.play('/static/public/pay.mp3')
      if (!popup.isShown()) toast(t.value.paySuccess)
    })

  return {
    isEnough,
    paid,
    isPaying: paying.busy,
    pay,
    code,
    sendCode,
  }
}
