/*
 * Puts the desks together and returns the handles by which they can be steered. The card, house,
 * partner, cashier, fast trade and merchant services are set up in turn, with later ones using
 * what earlier ones return. The desks share one pace object and one market whose price can be
 * shifted, so change affects them while they run. The step function pushes a single order forward
 * without waiting for the clock.
 */
import type { ExchangeContext } from '../core/context'
import type { PaymentCodes } from '../members/paymentCodes'
import type { AccountCodes } from '../members/accountCodes'
import type { Members } from '../members/register'
import type { Coins } from '../money/coins'
import type { Ledger } from '../money/journal'
import { serveCard } from './card'
import { serveCashier } from './cashier'
import { serveFastTrade } from './fastTrade'
import { serveHouse } from './house'
import type { MembersMarket } from './membersMarket'
import { serveMerchants } from './merchants'
import type { Pace } from './orders'
import { servePartners } from './partners'

interface Dependencies {
  members: Members
  coins: Coins
  codes: { account: AccountCodes; money: PaymentCodes }
  market: MembersMarket
}

/**
 * From the member's view: with "buying", members can buy coins but not sell them.
 */
export const openSides = ['both', 'buying', 'selling', 'none'] as const

export interface DeskChange extends Partial<Pace> {
  /** A change in percent. */
  price?: number
  /** The orders that the exchange's own desk accepts. */
  open?: (typeof openSides)[number]
}
/**
 * A list as well as a type, so the same steps can be checked at run time.
 */
export const orderSteps = ['next', 'late', 'refused', 'appeal'] as const
export type OrderStep = (typeof orderSteps)[number]

export type Desks = ReturnType<typeof serveDesks>

export function serveDesks(
  context: ExchangeContext,
  platform: ExchangeContext,
  ledger: Ledger,
  dependencies: Dependencies,
) {
  const { members, coins, codes } = dependencies
  // Handed to the desks as an object and later changed in place. Replacing it would leave them
  // with the old times.
  const pace: Pace = { stepMs: 8_000, deadlineMs: 15 * 60_000 }
  let priceFactor = 1
  // Overrides the price alone. The factor is read at each call, so a change takes effect at the
  // next price asked for, and the market passed in by the caller keeps its own price.
  const market = {
    ...dependencies.market,
    price: (coin: string) => dependencies.market.price(coin).times(priceFactor),
  }

  // Comes first because the partners need the card lookup that it returns.
  const cardOf = serveCard(context, { codes: codes.account, market })
  const house = serveHouse(context, ledger, { market, pace })
  const partners = servePartners(context, ledger, { coins, market, cardOf, pace })
  serveCashier(platform, partners)
  serveFastTrade(context, market, partners)
  serveMerchants(context, ledger, { coins, members, codes: codes.money })

  return {
    house,
    partners,
    hasOpenOrder: (member: number) =>
      [house.orders, partners.orders].some((orders) => orders.hasOpenOrder(member)),
    // Price changes multiply: two of 10 percent give 1.21, and 10 up then 10 down gives 0.99.
    // Times and open sides that are left out stay as they are.
    change({ price = 0, open, ...times }: DeskChange): void {
      priceFactor *= 1 + price / 100
      pace.stepMs = times.stepMs ?? pace.stepMs
      pace.deadlineMs = times.deadlineMs ?? pace.deadlineMs
      if (!open) return
      house.setOpen('buyer', open === 'both' || open === 'buying')
      house.setOpen('seller', open === 'both' || open === 'selling')
    },
    /** By default the latest order. "refused" applies to the next sale. */
    step(step: OrderStep, orderNo?: string): boolean {
      // Appeals exist with the partners only, so the house desk is not searched for them.
      const deskOrders = step === 'appeal' ? [partners.orders] : [house.orders, partners.orders]
      if (step === 'refused') {
        for (const orders of deskOrders) orders.refuseNext()
        return true
      }
      // Each desk offers at most one order, and the newer of the two is taken.
      const found = deskOrders
        .flatMap((orders) => {
          const order = orders.find(orderNo)
          return order ? [{ orders, order }] : []
        })
        .sort((a, b) => b.order.createdAt - a.order.createdAt)[0]
      if (!found) return false
      const { orders, order } = found
      // This step can itself report false, whereas the others count as done once an order is
      // found.
      if (step === 'next') return orders.runNextStep(order)
      if (step === 'late') orders.passDeadline(order)
      else orders.appeal(order)
      return true
    },
  }
}
