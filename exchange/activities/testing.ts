/*
 * Sets up the members' test exchange with spot trading and activities on top, and lets a test
 * produce turnover by buying through the `orders.add` endpoint.
 */
import { orders } from '@common/backend/orders'
import { membersForTests } from '../money/testing'
import type { Account } from '../members/register'
import { serveSpot } from '../trading/spot'
import { serveActivities } from './index'

export function activitiesForTests() {
  const exchange = membersForTests()
  const { context, ledger, markets, coupons, members, money, ask } = exchange
  serveSpot(context, ledger, markets, coupons)
  const activities = serveActivities(context, context, { ledger, members, coins: money.coins, coupons })
  return {
    ...exchange,
    activities,
    // `worth` travels as the amount of a market order, which needs no price.
    buy: (member: Account, worth: number, symbol = 'BTC/USDT') =>
      ask(
        orders.add,
        { symbol, direction: 'BUY', type: 'MARKET_PRICE', price: '0', amount: String(worth) },
        member,
      ),
  }
}
