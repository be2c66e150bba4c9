import { tradesOf } from '@common/backend/c2c'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { memberId } from '@common/half'
import { type Direction, directionOf, sideOf, takerSideOf } from '@common/records/c2c/sides'
import { readTrade, type Trade } from '@common/records/c2c/trades'
import { call } from '../requests/exchange'

/** An order as its address names it. The taker's side tells on which paths the exchange keeps it. */
export interface TradeKey {
  orderNo: string
  direction: Direction
}

export const keyOf = (trade: Trade): TradeKey => ({
  orderNo: trade.otcOrderNo,
  direction: directionOf(takerSideOf(trade)),
})

/** The order as whoever looks at it sees it. */
export async function askForTrade({ orderNo, direction }: TradeKey): Promise<Envelope<Trade>> {
  const answer = await call(tradesOf[sideOf(direction)].trade, { orderNo })
  if (!succeeded(answer) || !answer.data) return { ...answer, data: undefined }
  return { ...answer, data: readTrade(answer.data, memberId() ?? '') }
}
