import { outcomeOfStep } from '../asking/outcome'
import { contracts } from '../backend/contracts'
import { type Envelope, isRecord } from '../backend/endpoint'
import { orders } from '../backend/orders'
import { call } from '../halves/half'
import type { PositionModel } from '../records/orders'
import { idOf, isCancelled, isContract, isOpen, type Order } from '../orders/order'

/** Takes an open order back. What has been cancelled before, here or on another phone, is cancelled. */
export const cancelOrder = (order: Order, positionModel: PositionModel): Promise<Envelope> =>
  outcomeOfStep(
    isContract(order)
      ? call(contracts.cancel, { entrustId: order.id, positionModel })
      : call(orders.cancel, { orderId: order.orderId }),
    async () => {
      const now = await call(isContract(order) ? contracts.detail : orders.detail, { id: idOf(order) })
      return isRecord(now) ? isCancelled(now) || (!isOpen(now) && 'missed') : undefined
    },
  )
