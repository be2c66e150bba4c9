/*
 * Leads from an order to its details page or to the trading tab of its pair. Both ask isContract
 * for the market, which the page receives as trade type 2 for contracts and 1 for spot.
 */
import { formatTime } from '@common/time/dates'
import { orderIdOf, isContract, orderTimeOf, type Order } from '@common/orders/order'
import { routes } from '@common/routes'
import { pages } from '@kit'
import { showContract, showSpot } from '../../session/tradingTabs'

export function openOrder(order: Order): void {
  pages.open(
    routes.records.order({
      // Spot orders may have no number, and are found by their id.
      entrustNum: order.entrustNum || orderIdOf(order),
      tradeType: isContract(order) ? 2 : 1,
      orderId: orderIdOf(order),
      entrustDate: formatTime(orderTimeOf(order), 'yyyy/MM/dd'),
    }),
  )
}

export const openTradingTab = (order: Order): void =>
  isContract(order) ? showContract(order.symbol) : showSpot(order.symbol)
