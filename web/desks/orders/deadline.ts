import type { HouseOrder } from '@common/records/desks'
import { houseOrderSide } from './status'

/** Time from placing the order until the next deadline; undefined without one. */
function stepTimeoutMs(order: HouseOrder): number | undefined {
  const { status, buyUnpayTimeout, sellUnpayTimeout, sellConfirmTimeout } = order
  const isPurchase = houseOrderSide(order) === 'buyer'
  const seconds =
    status === 'UNPAID'
      ? isPurchase
        ? buyUnpayTimeout
        : sellUnpayTimeout
      : status === 'PAID' && !isPurchase
        ? sellConfirmTimeout
        : undefined
  return Number(seconds) > 0 ? Number(seconds) * 1000 : undefined
}

/** Undefined after the deadline, and for orders that seem to come from the future. */
export function timeLeftMs(order: HouseOrder, now: number): number | undefined {
  const [timeoutMs, placedAt] = [stepTimeoutMs(order), order.createTime]
  if (timeoutMs === undefined || placedAt === undefined) return undefined
  const left = placedAt + timeoutMs - now
  return left > 0 && left <= timeoutMs ? left : undefined
}
