import { wallets } from '@common/backend/wallets'
import { dataOf } from '@common/async/outcome'
import { toDecimalOrZero } from '@common/numbers/decimal'
import type { DecimalValue } from '@common/records/wallets'
import { call } from '../../requests/exchange'

/** The kind of bill that a payment leaves. */
const paymentBill = 10

interface Payment {
  time: number | string
  coinSign: string
  amount: DecimalValue
}

/** What the member has paid to merchants lately, the newest first. Nothing when his bills can't be had. */
async function paymentsMade(): Promise<Payment[] | undefined> {
  const bills = await dataOf(call(wallets.billList, { secondLevelBillType: paymentBill, pageSize: 20 }))
  return bills?.content.map(({ createTime, coinUnit, amount }) => ({
    time: createTime,
    coinSign: coinUnit,
    amount: toDecimalOrZero(amount).abs().toFixed(),
  }))
}

/**
 * Looks into the member's bills for a payment that he hasn't made before now. What a bill says has been taken. `null` when
 * there is none, nothing when nobody can tell.
 */
export function watchPayments() {
  const before = paymentsMade()
  const nameOf = ({ time, coinSign, amount }: Payment) => `${time} ${coinSign} ${amount}`
  return async (): Promise<Payment | null | undefined> => {
    const [known, now] = [await before, await paymentsMade()]
    if (!known || !now) return undefined
    const old = new Set(known.map(nameOf))
    return now.find((payment) => !old.has(nameOf(payment))) ?? null
  }
}
