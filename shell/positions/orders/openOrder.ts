import { formatTime } from '@common/time/dates'
import { orderIdOf, isContract, orderTimeOf, type Order } from '@common/orders/order'
import { routes } from '@common/routes'
import { pages } from '@kit'
import { showContract, showSpot } from '../../session/tradingTabs'

/** Shows all about an order, on a screen of the web half. */
export function openOrder(order: Order): void {
  pages.open(
    routes.records.order({
      // Spot orders may have none, and the screen finds them by their id.
      entrustNum: order.entrustNum || orderIdOf(order),
      tradeType: isContract(order) ? 2 : 1,
      orderId: orderIdOf(order),
      entrustDate: formatTime(orderTimeOf(order), 'yyyy/MM/dd'),
    }),
  )
}

/** Shows the tab where its pair is traded. */
export const tradePairOf = (order: Order): void =>
  isContract(order) ? showContract(order.symbol) : showSpot(order.symbol)
