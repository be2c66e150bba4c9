import { exchangeNow } from '@common/time/exchangeTime'
import type { TradeRole, TradeSide } from '@common/records/c2c/sides'
import { isFinished, type Trade, type TradeStatus, tradeStatus } from '@common/records/c2c/trades'
import type { WebTextKey } from '@common/texts/web'

/** What an order is to one of its two people at this moment: all that its page shows and does follows from it. */
export interface OrderStatusView {
  /** The member is to pay, he follows what happens, or all has happened. */
  view: 'pay' | 'follow' | 'outcome'
  /** How many of the three steps are reached; none in an order that leads nowhere. */
  step: 0 | 1 | 2 | 3
  /** The deadline that counts down. */
  until?: Deadline
  says: Words
  /** What he can do. The last one is the main one. */
  ways: readonly Step[]
}

export type Deadline = 'timeOutTime' | 'releaseTimeOutTime'

/** Whose move it is. The time that is left stands after `before` and in front of `behind`; `late` takes their place. */
export interface Words {
  title: WebTextKey
  before?: WebTextKey
  behind?: WebTextKey
  late?: WebTextKey
  /** Where nothing counts down. */
  note?: WebTextKey
}

export interface Step {
  to: 'pay' | 'release' | 'cancel' | 'appeal' | 'ad' | 'assets' | 'support'
  text: WebTextKey
  /** Why its time hasn't come. */
  notYet?: WebTextKey
}

const cancel: Step = { to: 'cancel', text: 'quxiaodingdan' }
const declare: Step = { to: 'pay', text: 'c2c.sellFinish' }
const release: Step = { to: 'release', text: 'c2c.reciveAndPay' }
const later: Step = { ...release, notYet: 'c2c.releaseLater' }
const appeal: Step = { to: 'appeal', text: 'c2c.appealForm.makeAppeal' }
const showAppeal: Step = { to: 'appeal', text: 'c2c.appealForm.view' }
const showVerdict: Step = { to: 'appeal', text: 'c2c.appealForm.view2' }
const showAd: Step = { to: 'ad', text: 'c2c.checkEntrustOrder' }
const showAssets: Step = { to: 'assets', text: 'c2c.toProperty' }
const askSupport: Step = { to: 'support', text: 'qinglianxikefu' }

const toPay: Words = { title: 'c2c.plsUserPay', before: 'c2c.payTimecount' }
const toBePaid: Words = { title: 'c2c.waitBuy', behind: 'c2c.waitBuyTip' }
const toRelease: Words = { title: 'c2c.sellWasSend', behind: 'c2c.sellWasSendTip', late: 'c2c.coinEnd' }
const toBeReleased: Words = {
  title: 'c2c.waitSell',
  before: 'c2c.waitSellTime',
  behind: 'c2c.waitSellTime2',
  late: 'c2c.coinSellEnd',
}
const underAppeal: Words = { title: 'shensuzhong', note: 'c2c.appealForm.otherAppealTip' }
const done: Words = { title: 'jiaoywc' }
const cancelled: Words = { title: 'yiquxiao' }
const unknown: Words = { title: 'lookedInto', note: 'questionsOrderContactCustomerService' }

const [payment, coins]: Deadline[] = ['timeOutTime', 'releaseTimeOutTime']
const both = <Row>(row: Row) => ({ taker: row, merchant: row })

const running: Partial<Record<TradeStatus, Record<TradeSide, Record<TradeRole, OrderStatusView>>>> = {
  [tradeStatus.unpaid]: {
    buyer: {
      taker: { view: 'pay', step: 1, until: payment, says: toPay, ways: [cancel, declare] },
      merchant: { view: 'pay', step: 1, until: payment, says: toPay, ways: [appeal, declare] },
    },
    seller: {
      taker: { view: 'follow', step: 1, until: payment, says: toBePaid, ways: [later] },
      merchant: { view: 'follow', step: 2, until: payment, says: toBePaid, ways: [later] },
    },
  },
  [tradeStatus.paid]: {
    buyer: both({ view: 'follow', step: 2, until: coins, says: toBeReleased, ways: [appeal] }),
    seller: both({ view: 'follow', step: 2, until: coins, says: toRelease, ways: [appeal, release] }),
  },
  [tradeStatus.appealed]: {
    buyer: both({ view: 'follow', step: 2, says: underAppeal, ways: [showAppeal] }),
    seller: both({ view: 'follow', step: 2, says: underAppeal, ways: [showAppeal] }),
  },
}

/** So long, in ms, there is for what it is about. Whatever a phone believes, the exchange's own clock counts. */
export function stepDurationMs(trade: Trade, { until }: OrderStatusView): number | undefined {
  const deadline = until && trade[until]
  return deadline ? Math.max(0, deadline - exchangeNow()) : undefined
}

/** After an appeal: who was at fault, and where the coins went. */
export const hasVerdict = ({ appealFlag, appealResult }: Trade): boolean =>
  Boolean(appealFlag && appealResult)

export function orderStatusView(trade: Trade): OrderStatusView {
  const { orderStatus: status, side, role } = trade
  const now = running[status]?.[side][role]
  if (now) return now
  // A newer exchange may know more than this app: a buyer who has paid mustn't read that nothing comes of it.
  if (!isFinished(status)) return { view: 'follow', step: 0, says: unknown, ways: [askSupport] }
  const over = { view: 'outcome' } as const
  if (status !== tradeStatus.completed) return { ...over, step: 0, says: cancelled, ways: [] }
  const next = role === 'merchant' ? showAd : showAssets
  return { ...over, step: 3, says: done, ways: hasVerdict(trade) ? [showVerdict, next] : [next] }
}
