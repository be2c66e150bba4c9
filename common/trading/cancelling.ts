/*
 * Cancels an order at the endpoint of its market: a contract order by `id` with the position
 * model, a spot order by `orderId` alone.
 */
import { contracts } from '../backend/contracts'
import type { Envelope } from '../backend/endpoint'
import { orders } from '../backend/orders'
import { call } from '../runtime/runtime'
import type { PositionModel } from '../records/orders'
import { isContract, type Order } from '../orders/order'

export const cancelOrder = (order: Order, positionModel: PositionModel): Promise<Envelope> =>
  isContract(order)
    ? call(contracts.cancel, { entrustId: order.id, positionModel })
    : call(orders.cancel, { orderId: order.orderId })
