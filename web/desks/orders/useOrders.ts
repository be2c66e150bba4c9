/*
 * Pages through the orders of one desk and side as finished rows. The filter is read again for
 * each page, and a change of it clears and reloads the list. Rows with a running status are
 * polled.
 */
import { houseDesk, partnerDesk } from '@common/backend/desks'
import { call } from '@common/runtime/runtime'
import { mapPage, pageOf, usePages } from '@common/async/paging'
import type { TradeSide } from '@common/records/c2c/sides'
import { watch } from 'vue'
import type { DeskKind } from '../desk/useDesk'
import { pollRows } from '@common/views/pollRows'
import { houseRow, type OrderRow, partnerRow } from './rows'
import { isRunning } from './status'

/** `status` is the desk's own status code; undefined for all. */
export function useOrders(kind: DeskKind, side: TradeSide, status: () => number | undefined) {
  async function fetchPage(pageNo: number, pageSize: number) {
    const page = { pageNo, pageSize }
    if (kind === 'house') {
      const list = side === 'buyer' ? houseDesk.purchases : houseDesk.sales
      return mapPage(pageOf(await call(list, { ...page, status: status() })), houseRow)
    }
    // This desk expects the filter as `tradeStatus`. Its rows also need the side, which `houseRow`
    // finds in the order itself.
    const list = side === 'buyer' ? partnerDesk.purchases : partnerDesk.sales
    return mapPage(pageOf(await call(list, { ...page, tradeStatus: status() })), (order) =>
      partnerRow(side, order),
    )
  }

  const orders = usePages<OrderRow>(fetchPage, 10)
  pollRows(orders, ({ status }) => isRunning(status))
  watch(status, () => void orders.refresh({ clear: true }))
  return orders
}
