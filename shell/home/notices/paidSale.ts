import { trades } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { monotonicNow } from '@common/time/monotonicNow'
import { pages } from '@kit'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import { useUserStore } from '../../session/user'
import { confirm } from '../../views/dialog/confirm'
import { pageOf } from './notice'

/** So long, in ms, the member isn't asked about the same order again: he may be looking whether the money has come. */
const timeToLook = 5 * 60_000

let last = { orderNo: '', at: 0 }

/** The member has just been told of the order. */
export const knowsOf = (orderNo: string | number): void =>
  void (last = { orderNo: String(orderNo), at: monotonicNow() })

/** A buyer has paid the member for coins and waits for them. */
export async function findPaidSale(): Promise<(() => void) | undefined> {
  if (!useUserStore().isLoggedIn) return undefined
  const answer = await call(trades.paidSale)
  const orderNo = succeeded(answer) ? String(answer.data?.orderNo ?? '') : ''
  const isToldAlready = orderNo === last.orderNo && monotonicNow() - last.at < timeToLook
  return orderNo && !isToldAlready ? () => void tell(orderNo) : undefined
}

async function tell(orderNo: string): Promise<void> {
  knowsOf(orderNo)
  const { wenxintishi: title, toConfirmPay: text, toSellCoin } = useTexts().value
  if (await confirm({ title, text, confirm: toSellCoin }))
    pages.open(pageOf({ kind: 'release', otcOrderNo: orderNo, buyFlag: false }))
}
