import { cancelPurchase } from '@common/backend/c2c'
import type { Envelope } from '@common/backend/endpoint'
import { call } from '@common/runtime/runtime'
import { type TradeKey } from '../trade'

/** The buyer withdraws his order. A lost answer is looked up. */
export const cancelTrade = (key: TradeKey, cancelReason: string): Promise<Envelope> =>
  call(cancelPurchase, { orderNo: key.orderNo, cancelReason })
