/*
 * Finds a new payment by comparing two lists of the member's latest payment bills. The first list
 * is requested when tracking starts and serves every later search, so tracking has to start before
 * the payment is made.
 */
import { wallets } from '@common/backend/wallets'
import { dataOf } from '@common/async/outcome'
import { toDecimalOrZero } from '@common/numbers/decimal'
import type { DecimalValue } from '@common/records/wallets'
import { call } from '../../requests/exchange'

const paymentBillType = 10

interface Payment {
  time: number | string
  coinSign: string
  amount: DecimalValue
}

async function fetchPayments(): Promise<Payment[] | undefined> {
  const bills = await dataOf(call(wallets.billList, { secondLevelBillType: paymentBillType, pageSize: 20 }))
  // Bills can carry a negative amount: -1500 becomes '1500'.
  return bills?.content.map(({ createTime, coinUnit, amount }) => ({
    time: createTime,
    coinSign: coinUnit,
    amount: toDecimalOrZero(amount).abs().toFixed(),
  }))
}

/**
 * Returns a function that finds a payment made since this call: `null` when there is none, `undefined` when the bills
 * can't be loaded.
 */
export function trackPayments() {
  const before = fetchPayments()
  // Made of time, coin and amount, so two payments alike in all three count as one.
  const keyOf = ({ time, coinSign, amount }: Payment) => `${time} ${coinSign} ${amount}`
  return async (): Promise<Payment | null | undefined> => {
    const [earlier, current] = [await before, await fetchPayments()]
    if (!earlier || !current) return undefined
    const earlierKeys = new Set(earlier.map(keyOf))
    return current.find((payment) => !earlierKeys.has(keyOf(payment))) ?? null
  }
}
