import { succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { createDecimal } from '@common/numbers/decimal'
import type { PaymentOrder } from '@common/money/paymentCode'
import { call } from '../../requests/exchange'

/** The kind of bill that a payment leaves. */
const paymentBill = 10

/**
 * How many payments of this amount the member has made lately, as his bills tell. One more after an answer got lost
 * means that the money has gone. Nothing when the bills can't be had either.
 */
export async function paymentsMade({ coinSign, amount }: PaymentOrder): Promise<number | undefined> {
  const filter = { coinUnit: coinSign, secondLevelBillType: paymentBill, pageSize: 50 }
  const answer = await call(wallets.billList, filter)
  const bills = succeeded(answer) ? answer.data?.content : undefined
  return bills?.filter((bill) => createDecimal(bill.amount).abs().equals(createDecimal(amount))).length
}
