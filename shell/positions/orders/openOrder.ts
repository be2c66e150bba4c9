import { formatTime } from '@common/dates'
import { idOf, isContract, timeOf, type Order } from '@common/orders/order'
import { pages } from '@kit'
import { showContract, showSpot } from '../../session/tradingTabs'

/** Shows all about an order, on a screen of the web half. */
export function openOrder(order: Order): void {
  const date = formatTime(timeOf(order), 'yyyy/MM/dd')
  const type = isContract(order) ? 2 : 1
  pages.open(
    `/pages/exchange/common?page=entrust/${order.entrustNum}&tradeType=${type}&orderId=${idOf(order)}&entrustDate=${date}`,
  )
}

/** Shows the tab where its pair is traded. */
export const tradePairOf = (order: Order): void =>
  isContract(order) ? showContract(order.symbol) : showSpot(order.symbol)
