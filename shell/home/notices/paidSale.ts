/*
 * Asks the exchange for a sale that the buyer has paid and returns a function that shows the
 * prompt, or nothing when there is no reason to ask. The search marks nothing itself; the order
 * counts as notified once the prompt is shown or another caller marks it.
 */
import { trades } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { monotonicNow } from '@common/time/monotonicNow'
import { pages } from '@kit'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import { useUserStore } from '../../session/user'
import { confirm } from '../../views/dialog/confirm'
import { noticePage } from './notice'

/** The user may be checking whether the money has arrived. */
const repeatDelayMs = 5 * 60_000

/**
 * Holds one order only: after a notice about B, A can be prompted again at once.
 */
let lastNotified = { orderNo: '', at: 0 }

/** Keeps the prompt from repeating a notice that was just shown. */
export const markSaleNotified = (orderNo: string | number): void =>
  void (lastNotified = { orderNo: String(orderNo), at: monotonicNow() })

export async function findPaidSalePrompt(): Promise<(() => void) | undefined> {
  if (!useUserStore().isLoggedIn) return undefined
  const response = await call(trades.paidSale)
  const orderNo = succeeded(response) ? String(response.data?.orderNo ?? '') : ''
  const isRepeated = orderNo === lastNotified.orderNo && monotonicNow() - lastNotified.at < repeatDelayMs
  return orderNo && !isRepeated ? () => void show(orderNo) : undefined
}

/**
 * Marks the order before the dialog is answered, so a search made meanwhile, or after a refusal,
 * stays quiet.
 */
async function show(orderNo: string): Promise<void> {
  markSaleNotified(orderNo)
  const { wenxintishi: title, toConfirmPay: text, toSellCoin } = useTexts().value
  if (await confirm({ title, text, confirm: toSellCoin }))
    pages.open(noticePage({ kind: 'release', otcOrderNo: orderNo, buyFlag: false }))
}
