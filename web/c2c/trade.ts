import { cancelPurchase, tradeSteps } from '@common/backend/c2c'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { call, memberId } from '@common/runtime/runtime'
import { showError } from '@common/async/outcome'
import { sideParam, type Direction, directionOf, parseSide, findTakerSide } from '@common/records/c2c/sides'
import { isFinished, readTrade, type Trade } from '@common/records/c2c/trades'
import { routes } from '@common/routes'
import { toastAndLeave } from '../page/leave'
import { showUnknownOutcome } from '../views/dialog/showUnknownOutcome'

/** Identifies a trade. The direction is the taker's: the exchange uses different paths for purchases and sales. */
export interface TradeKey {
  orderNo: string
  direction: Direction
}

type TradeRef = Pick<Trade, 'otcOrderNo' | 'side' | 'role'>

export const tradeKeyOf = (trade: TradeRef): TradeKey => ({
  orderNo: trade.otcOrderNo,
  direction: directionOf(findTakerSide(trade)),
})

export const appealPath = (trade: TradeRef): string =>
  routes.c2c.appeal({
    orderNo: trade.otcOrderNo,
    directionName: sideParam(findTakerSide(trade)),
  })

export async function fetchTrade({ orderNo, direction }: TradeKey): Promise<Envelope<Trade>> {
  const response = await call(tradeSteps[parseSide(direction)].trade, { orderNo })
  if (!succeeded(response) || !response.data) return { ...response, data: undefined }
  return { ...response, data: readTrade(response.data, memberId() ?? '') }
}

export const cancelTrade = ({ orderNo }: TradeKey, cancelReason: string): Promise<Envelope> =>
  call(cancelPurchase, { orderNo, cancelReason })

/** Shows why a step failed. If the order has ended or the outcome is unknown, returns to the order. */
export async function showStepError(key: TradeKey, response: Envelope): Promise<undefined> {
  if (response.isUnknown) return showUnknownOutcome(response)
  const current = response.isLost ? undefined : (await fetchTrade(key)).data
  if (!response.msg || !current || !isFinished(current.orderStatus)) return void showError(response)
  return toastAndLeave(response.msg)
}
