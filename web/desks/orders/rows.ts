import { figure } from '@common/numbers'
import { formatTime } from '@common/time/dates'
import { sumText } from '@common/numbers/fiatAmounts'
import type { TradeSide } from '@common/records/c2c/sides'
import type { HouseOrder, PartnerOrder } from '@common/records/desks'
import { coinsToCome, isSettled } from './partnerFacts'
import { houseStanding, partnerStanding, type Standing } from './standing'

/** An order in a list, whichever desk it was made at. */
export interface OrderRow {
  id: string
  coin: string
  time: string
  price: string
  quantity: string
  sum: string
  standing?: Standing
}

export const houseRow = (order: HouseOrder): OrderRow => ({
  id: String(order.id),
  coin: order.unit,
  time: formatTime(order.createTime, 'MM/dd hh:mm'),
  price: sumText(order.price, order.legalUnit),
  quantity: `${figure(order.amount)} ${order.unit}`,
  sum: sumText(order.money, order.legalUnit),
  standing: houseStanding(order),
})

/** What has been settled counts more than what was agreed on. */
export function partnerRow(side: TradeSide, order: PartnerOrder): OrderRow {
  const { legalUnit: currency, coinUnit: coin } = order
  const isOver = isSettled(side, order) && partnerStanding(side, order)?.name !== 'shensuzhong'
  const [price, quantity, sum] = isOver
    ? [order.arriveUnitPriceStr, order.arriveCoinAmountStr, order.arriveLegalAmountStr]
    : [order.unitPriceStr, coinsToCome(side, order) ?? order.coinAmountStr, order.legalAmountStr]
  return {
    id: order.otcOrderNo,
    coin,
    time: formatTime(order.orderTime, 'MM/dd hh:mm'),
    price: sumText(price, currency),
    quantity: `${quantity || '--'} ${coin}`,
    sum: sumText(sum, currency),
    standing: partnerStanding(side, order),
  }
}
