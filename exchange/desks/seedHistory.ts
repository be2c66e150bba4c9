/*
 * Gives one member a past of purchases and sales at both desks, by placing orders through the same
 * functions as live ones. Nothing happens at once: each order is put on the clock at its age, and
 * the clock then has to be run forward to the present. Most orders get a follow-up three minutes
 * after they are placed, and the desks' own steps run on the same clock.
 */
import type { TradeSide } from '@common/records/c2c/sides'
import { day } from '../core/clock'
import type { Clock } from '../core/clock'
import { Refusal } from '../core/context'
import type { Account } from '../members/register'
import { toDecimal, zero } from '../money/amounts'
import type { DeskOrders, Order } from './orders'
import type { Desks } from '.'

const minute = 60_000

/** The clock stands `historyMs` ms before the present. */
export function seedDeskOrders(
  { house, partners }: Desks,
  clock: Clock,
  historyMs: number,
  anna: Account,
): void {
  // Goes with the sales, where the member is paid; purchases carry the house's card instead.
  const ownCard = { number: '6222020000000001', bank: 'Harbour Bank', holder: anna.security.realName }

  // The ledger can refuse a sale if the coins aren't there. The result is then undefined, and
  // `actLater` skips its step.
  function place(orders: DeskOrders, side: TradeSide, coins: number, price: number): Order | undefined {
    const amount = toDecimal(coins)
    const order = orders.place({
      member: anna.user.id,
      side,
      coin: 'USDT',
      price: toDecimal(price),
      amount,
      sum: amount.times(price).toDecimalPlaces(2),
      fee: orders === house.orders ? zero : amount.times(0.002),
      card: side === 'buyer' ? house.card : ownCard,
    })
    return order instanceof Refusal ? undefined : order
  }
  // The state isn't tested, so the order must still be open after three minutes.
  const actLater = (order: Order | undefined, act: (order: Order) => void) =>
    void clock.after(3 * minute, () => order && act(order))

  // Oldest first, with amounts in USDT and prices in yuan. The last purchase gets no follow-up and
  // is left to its deadline.
  const history: [daysAgo: number, placeOrder: () => void][] = [
    [49.6, () => actLater(place(house.orders, 'buyer', 280, 7.131), house.orders.declarePaid)],
    [43.2, () => actLater(place(partners.orders, 'buyer', 140, 7.154), partners.orders.complete)],
    [35.4, () => actLater(place(house.orders, 'seller', 150, 7.092), house.orders.complete)],
    [
      26.1,
      () => actLater(place(house.orders, 'buyer', 70, 7.128), (order) => house.orders.fail(order, 'failed')),
    ],
    [17.5, () => actLater(place(partners.orders, 'seller', 90, 7.083), partners.orders.complete)],
    [6.8, () => void place(partners.orders, 'buyer', 42, 7.161)],
  ]
  // With a history of 50 days, an order 49.6 days old is placed 0.4 days after the start. The
  // history must reach back further than the oldest entry.
  for (const [daysAgo, placeOrder] of history) clock.after(historyMs - daysAgo * day, placeOrder)
}
