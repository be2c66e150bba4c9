/*
 * Gives a member payment accounts and a past of trades with bot merchants. The trades aren't
 * written as records: they are scheduled on a clock that stands in the past and go through the
 * ordinary trade functions when it moves on. The accounts have to be added first, because a sale
 * needs one of the member's own.
 */
import type { PayType } from '@common/records/c2c/paymentMethods'
import type { TradeSide } from '@common/records/c2c/sides'
import { day } from '../core/clock'
import type { Clock } from '../core/clock'
import { Refusal } from '../core/context'
import type { Account } from '../members/register'
import { toDecimal } from '../money/amounts'
import type { C2c } from '.'
import { currency } from './paymentMethods'
import { receiptPicture, paymentCodePicture } from './pictures'
import type { Trade } from './tradeBook'

const minute = 60_000

export function addPaymentMethods(
  { paymentMethods }: C2c,
  { user, security }: Account,
  number: string,
): void {
  // The real name is copied here, so it must be set on the account before this call.
  const shared = { owner: user.id, currency, holder: security.realName }
  paymentMethods.add({ ...shared, payType: 1, number, bank: 'Harbour Bank', branch: 'Old Town' })
  paymentMethods.add({ ...shared, payType: 3, picture: paymentCodePicture(`3-${user.id}`) })
}

/** The clock stands `since` ms before the present. */
export function tradeWithOthers(
  { traders, paymentMethods, ads, trades, chat }: C2c,
  clock: Clock,
  since: number,
  { user }: Account,
) {
  const member = traders.of(user.id)

  function take(side: TradeSide, merchant: string, sum: number, payType: PayType): Trade | undefined {
    // The ad must stand on the opposite side: a buyer needs a merchant who sells.
    const ad = ads.all().find(({ owner, terms }) => owner.name === merchant && terms.side !== side)
    // Money goes to the seller, so a purchase uses an account of the ad and a sale one of the
    // member's.
    const accounts = ad && side === 'buyer' ? ads.paymentMethodsOf(ad) : paymentMethods.of(user.id)
    const paymentMethod = accounts.find((method) => method.payType === payType)
    // Without a fitting ad or account the event is skipped, and the rest of the history still
    // happens.
    if (!ad || !paymentMethod) return undefined
    const trade = trades.place({
      ad,
      taker: member,
      paymentMethod,
      sum: toDecimal(sum),
      price: ads.priceOf(ad),
    })
    return trade instanceof Refusal ? undefined : trade
  }
  // Plays only the buyer's part: two minutes after the order the payment is declared, with a
  // receipt for the same sum.
  function buy(merchant: string, sum: number, payType: PayType): void {
    const trade = take('buyer', merchant, sum, payType)
    if (trade)
      clock.after(2 * minute, () => trades.declarePaid(trade, member, receiptPicture(sum.toFixed(2))))
  }
  function sell(merchant: string, sum: number): void {
    const trade = take('seller', merchant, sum, 1)
    if (trade) clock.after(6 * minute, () => trades.release(trade, member))
  }
  function changeMind(merchant: string, sum: number): void {
    const trade = take('buyer', merchant, sum, 1)
    if (trade) trades.cancel(trade, member, 'I do not want to trade any more')
  }

  // Ordered from the oldest to the newest. The purchase 16.2 days ago is placed and then left
  // without a payment. Marking chats as read comes last, so that it covers the trades before it.
  const happened: [daysAgo: number, what: () => void][] = [
    [51.3, () => buy('Lantern Trade', 2_000, 1)],
    [37.8, () => buy('山与海', 1_500, 3)],
    [29.4, () => sell('北岸', 3_000)],
    [21.6, () => changeMind('Harbour Light', 1_000)],
    [16.2, () => take('buyer', 'Maple Desk', 1_200, 1)],
    [8.5, () => buy('Doubtful Tom', 800, 3)],
    [2.7, () => sell('Green Ledger', 1_000)],
    [0.1, () => trades.all().forEach((trade) => chat.markRead(trade, member))],
  ]
  // Turns days ago into a delay from the clock's start: if that is 60 days back, 51.3 days ago
  // comes after 8.7 days. The start must lie at least 51.3 days back, or the first delay is
  // negative.
  for (const [daysAgo, what] of happened) clock.after(since - daysAgo * day, what)
}
