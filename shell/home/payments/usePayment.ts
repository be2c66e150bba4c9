/*
 * Holds the state and actions of one payment sheet. `sendCode` requests the security code and
 * remembers the exchange's terms, and `pay` confirms the order only when such terms exist and
 * match what was scanned. The terms outlive the sheet, so a code requested on one sheet can be
 * used on the next. After a payment, `paid` holds the receipt, taken from the order or from a new
 * bill.
 */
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
import { trackPayments } from './trackPayments'

type Money = Pick<PaymentTerms, 'coinSign' | 'amount'>

/**
 * The exchange's terms by order number, kept across sheets. The key for payment codes is public, so a forged code can show
 * another amount or merchant.
 */
const confirmedTerms = new Map<string, Partial<PaymentTerms>>()

/** Some exchanges send no terms. */
const matchesTerms = (order: PaymentTerms, { coinSign, amount, merchantName }: Partial<PaymentTerms>) =>
  (coinSign ?? order.coinSign) === order.coinSign &&
  (merchantName ?? order.merchantName) === order.merchantName &&
  (!isNumeric(amount) || createDecimal(amount).equals(order.amount))

export function usePayment(order: PaymentOrder & { balance: DecimalValue }) {
  const t = useTexts()
  const popup = usePage()
  const isEnough = createDecimal(order.balance).greaterThanOrEqualTo(order.amount)
  // The bills have to be listed before the payment, or the new one couldn't be told apart. Without
  // enough balance they aren't loaded.
  const findNewPayment = isEnough ? trackPayments() : async () => undefined

  const code = shallowRef('')
  const paid = shallowRef<Money>()
  const paying = useBusy()

  // No entry means that no code was requested; an empty entry means that the exchange named no
  // terms, which matches any order.
  function findProblem(): string | undefined {
    const terms = confirmedTerms.get(order.orderNo)
    if (!terms) return t.value.getPayCode
    return matchesTerms(order, terms) ? undefined : t.value.payMismatch
  }

  async function sendCode(): Promise<Envelope | undefined> {
    const response = await call(payments.sendCode, { orderNo: order.orderNo })
    // A failed reply that carries terms counts too, as when a code was requested a moment ago.
    // With a scanned amount of 1 and terms of 1500, the mismatch is reported and the caller gets
    // no reply.
    if (succeeded(response) || response.data) confirmedTerms.set(order.orderNo, response.data ?? {})
    if (findProblem() !== t.value.payMismatch) return response
    toast(t.value.payMismatch)
    return undefined
  }

  const pay = () =>
    paying.run(async () => {
      const reason = findProblem() ?? (code.value ? undefined : t.value.plsInputCode)
      if (reason) return toast(reason)
      phone.keyboard.hide()
      const response = await call(payments.confirm, { orderNo: order.orderNo, code: code.value })
      if (!succeeded(response)) return showOutcome(response)
      const hasAmount = isNumeric(confirmedTerms.get(order.orderNo)?.amount)
      // Terms with an amount have been matched, so the order is the receipt. Otherwise the new
      // bill tells the amount, and the order stands in when none is found.
      paid.value = (hasAmount ? undefined : await findNewPayment()) ?? order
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
