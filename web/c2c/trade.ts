import { cancelPurchase, tradeSteps } from '@common/backend/c2c'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { call, memberId } from '@common/runtime/runtime'
import { showError } from '@common/async/outcome'
import { sideParam, type Direction, directionOf, parseSide, findTakerSide } from '@common/records/c2c/sides'
import { isFinished, readTrade, type Trade } from '@common/records/c2c/trades'
import { routes } from '@common/routes'
import { toastAndLeave } from '../page/leave'
import { showUnknownOutcome } from '../views/dialog/showUnknownOutcome'

/** An order as its address names it. The taker's side tells on which paths the exchange keeps it. */
export interface TradeKey {
  orderNo: string
  direction: Direction
}

type TradeRef = Pick<Trade, 'otcOrderNo' | 'side' | 'role'>

export const tradeKeyOf = (trade: TradeRef): TradeKey => ({
  orderNo: trade.otcOrderNo,
  direction: directionOf(findTakerSide(trade)),
})

/** The address of its appeal, or of the form for one. */
export const appealPath = (trade: TradeRef): string =>
  routes.c2c.appeal({
    orderNo: trade.otcOrderNo,
    directionName: sideParam(findTakerSide(trade)),
  })

/** The order as the member who looks at it sees it. */
export async function fetchTrade({ orderNo, direction }: TradeKey): Promise<Envelope<Trade>> {
  const answer = await call(tradeSteps[parseSide(direction)].trade, { orderNo })
  if (!succeeded(answer) || !answer.data) return { ...answer, data: undefined }
  return { ...answer, data: readTrade(answer.data, memberId() ?? '') }
}

export const cancelTrade = ({ orderNo }: TradeKey, cancelReason: string): Promise<Envelope> =>
  call(cancelPurchase, { orderNo, cancelReason })

/**
 * Shows why a step wasn't taken. Where the order has ended meanwhile, or the outcome is unknown, it leads back to the order,
 * which shows what holds.
 */
export async function showStepError(key: TradeKey, answer: Envelope): Promise<undefined> {
  if (answer.isUnknown) return showUnknownOutcome(answer)
  const current = answer.isLost ? undefined : (await fetchTrade(key)).data
  if (!answer.msg || !current || !isFinished(current.orderStatus)) return void showError(answer)
  return toastAndLeave(answer.msg)
}
