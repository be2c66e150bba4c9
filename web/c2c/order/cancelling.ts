import { cancelPurchase } from '@common/backend/c2c'
import type { Envelope } from '@common/backend/endpoint'
import { call } from '@common/halves/half'
import { outcomeOfStep } from '@common/asking/outcome'
import { isOver, tradeStatus } from '@common/records/c2c/trades'
import { askForTrade, type TradeKey } from '../trade'

/** The buyer withdraws his order. A lost answer is looked up. */
export const cancelTrade = (key: TradeKey, cancelReason: string): Promise<Envelope> =>
  outcomeOfStep(call(cancelPurchase, { orderNo: key.orderNo, cancelReason }), async () => {
    const now = (await askForTrade(key)).data
    return now && (now.orderStatus === tradeStatus.cancelled || (isOver(now.orderStatus) && 'missed'))
  })
