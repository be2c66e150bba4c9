/*
 * Maps house and partner orders to the same `OrderRow`, so one list can show either kind. Times
 * and amounts become finished text here, while the status stays an object.
 */
import { formatDecimal } from '@common/numbers'
import { formatTime } from '@common/time/dates'
import { formatFiatAmount } from '@common/numbers/fiatAmounts'
import type { TradeSide } from '@common/records/c2c/sides'
import type { HouseOrder, PartnerOrder } from '@common/records/desks'
import { coinsAfterFee, isSettled } from './partnerFacts'
import { houseStatus, partnerStatusView, type DeskOrderStatus } from './status'

export interface OrderRow {
  id: string
  coin: string
  time: string
  price: string
  quantity: string
  sum: string
  /**
   * `isRunning` reads the tone of this object to decide whether a row needs polling.
   */
  status?: DeskOrderStatus
}

export const houseRow = (order: HouseOrder): OrderRow => ({
  id: String(order.id),
  coin: order.unit,
  time: formatTime(order.createTime, 'MM/dd hh:mm'),
  price: formatFiatAmount(order.price, order.legalUnit),
  quantity: `${formatDecimal(order.amount)} ${order.unit}`,
  sum: formatFiatAmount(order.money, order.legalUnit),
  status: houseStatus(order),
})

export function partnerRow(side: TradeSide, order: PartnerOrder): OrderRow {
  const { legalUnit: currency, coinUnit: coin } = order
  // `isSettled` includes appealed orders, but their rows keep the initial amounts, so they are
  // excluded by their status name.
  const isOver = isSettled(side, order) && partnerStatusView(side, order)?.name !== 'shensuzhong'
  // A buyer who still has to pay sees the coins after the fee, for example 99.5 of 100. In other
  // cases `coinsAfterFee` gives undefined and the full amount is used.
  const [price, quantity, sum] = isOver
    ? [order.arriveUnitPriceStr, order.arriveCoinAmountStr, order.arriveLegalAmountStr]
    : [order.unitPriceStr, coinsAfterFee(side, order) ?? order.coinAmountStr, order.legalAmountStr]
  return {
    id: order.otcOrderNo,
    coin,
    time: formatTime(order.orderTime, 'MM/dd hh:mm'),
    price: formatFiatAmount(price, currency),
    quantity: `${quantity || '--'} ${coin}`,
    sum: formatFiatAmount(sum, currency),
    status: partnerStatusView(side, order),
  }
}
