/*
 * Loads the open orders of one market and adds the means to cancel them. Loading, the record
 * refresh and the reload after cancelling work on the same list.
 */
import { contracts } from '@common/backend/contracts'
import { isBareRecord } from '@common/backend/endpoint'
import { orders as spot } from '@common/backend/orders'
import type { Order } from '@common/orders/order'
import { usePages } from '@common/async/paging'
import type { Market } from '@common/records/markets'
import type { PositionModel } from '@common/records/orders'
import { call } from '../../requests/exchange'
import { useRecordRefresh } from '../useRecordRefresh'
import { useCancelOrders } from './useCancelOrders'

/** Loaded at once, so that "cancel all" includes all orders. */
const maxOrders = 1000

export function useOpenOrders(market: Market, model: () => PositionModel) {
  // The position model is read at each load, so a changed one applies from the next load on. A
  // failed response is passed on unchanged for usePages to handle.
  const orders = usePages<Order>(async (pageNo, pageSize) => {
    const response = await (market === 'spot'
      ? call(spot.personalCurrent, { pageNo, pageSize })
      : call(contracts.current, { pageNo, pageSize, positionModel: model() }))
    return isBareRecord(response) ? { rows: response.content } : response
  }, maxOrders)
  useRecordRefresh(market, orders, { firstPage: maxOrders })
  // The quiet refresh is what useCancelOrders awaits before it releases its orders.
  return { orders, ...useCancelOrders(model, () => orders.refresh({ quiet: true })) }
}
