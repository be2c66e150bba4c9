/*
 * Pages through the past orders of a market, filtered by the user's choice. Each load reads the
 * choice and the position model afresh, and a new choice clears the list and starts over.
 */
import { contracts } from '@common/backend/contracts'
import { isBareRecord } from '@common/backend/endpoint'
import { orders as spot } from '@common/backend/orders'
import { isContract, type Order } from '@common/orders/order'
import { usePages, type Pages } from '@common/async/paging'
import type { Market } from '@common/records/markets'
import type { PositionModel } from '@common/records/orders'
import { watch } from 'vue'
import { call } from '../../requests/exchange'
import { useRecordRefresh } from '../useRecordRefresh'
import type { HistoryChoice } from './HistoryFilter.vue'

/** Hides triggers that have placed their order, which is listed itself. */
const isShown = (order: Order) => !isContract(order) || order.isTrigger !== 1

export function useOrderHistory(
  market: Market,
  model: () => PositionModel,
  choice: () => HistoryChoice,
): Pages<Order> {
  const orders = usePages<Order>(async (pageNo, pageSize) => {
    const { range, orderBy, hidesCancelled } = choice()
    const filter = {
      pageNo,
      pageSize,
      startTime: range?.startDateTimeStamp,
      endTime: range?.endDateTimeStamp,
      orderBy,
      hideCancel: hidesCancelled ? 1 : 0,
    } as const
    const response = await (market === 'spot'
      ? call(spot.personalHistory, filter)
      : call(contracts.history, { ...filter, positionModel: model() }))
    // Failures go to usePages as they are.
    if (!isBareRecord(response)) return response
    const page: readonly Order[] = response.content
    // Unreadable rows are left out, so a shorter page isn't necessarily the last one.
    const hasMore = page.length > 0 && pageNo * pageSize < response.totalElements
    // The length is taken before triggers are hidden, so hidden rows don't end the list. With 25
    // orders in pages of 20, a first page of 19 goes on because 20 is below 25; a second page of 5
    // is the last, as 40 isn't. An empty page ends the list whatever the total says.
    return { rows: page.filter(isShown), isLast: page.length < pageSize && !hasMore }
  })
  useRecordRefresh(market, orders)
  // Clears the old rows, which belong to another filter.
  watch(choice, () => void orders.refresh({ clear: true }))
  return orders
}
