/*
 * Decides what a member sees of an order: the kind of view, the progress, the texts, the countdown
 * and the actions. Running orders are looked up in a table by status, side and role, while
 * finished and unknown ones are worked out in `orderStatusView`. The views hold text keys and
 * names of deadline fields instead of values, so they can be shared constants; `stepTimeLeftMs`
 * joins a view with its trade to get the time that is left.
 */
import { exchangeNow } from '@common/time/exchangeTime'
import type { TradeRole, TradeSide } from '@common/records/c2c/sides'
import { isFinished, type Trade, type TradeStatus, tradeStatus } from '@common/records/c2c/trades'
import type { WebTextKey } from '@common/texts/web'

export interface OrderStatusView {
  view: 'pay' | 'follow' | 'outcome'
  /** Completed steps; 0 hides the progress. */
  step: 0 | 1 | 2 | 3
  /**
   * Names the field of the trade that holds the deadline. Without it the step has no countdown.
   */
  until?: Deadline
  texts: StatusTexts
  /** The last one is the main action. */
  actions: readonly OrderAction[]
}

export type Deadline = 'timeOutTime' | 'releaseTimeOutTime'

/** The countdown stands between `before` and `after`; once it has ended, `late` replaces all three. */
export interface StatusTexts {
  title: WebTextKey
  before?: WebTextKey
  after?: WebTextKey
  late?: WebTextKey
  note?: WebTextKey
}

export interface OrderAction {
  type: 'pay' | 'release' | 'cancel' | 'appeal' | 'ad' | 'assets' | 'support'
  text: WebTextKey
  /**
   * Set when the action is shown but can't be taken yet.
   */
  disabledText?: WebTextKey
}

const cancel: OrderAction = { type: 'cancel', text: 'quxiaodingdan' }
const declare: OrderAction = { type: 'pay', text: 'c2c.sellFinish' }
const release: OrderAction = { type: 'release', text: 'c2c.reciveAndPay' }
/**
 * A seller sees the release from the start, though he can't use it before the buyer has declared
 * his payment.
 */
const releaseLater: OrderAction = { ...release, disabledText: 'c2c.releaseLater' }
const appeal: OrderAction = { type: 'appeal', text: 'c2c.appealForm.makeAppeal' }
const showAppeal: OrderAction = { type: 'appeal', text: 'c2c.appealForm.view' }
const showVerdict: OrderAction = { type: 'appeal', text: 'c2c.appealForm.view2' }
const showAd: OrderAction = { type: 'ad', text: 'c2c.checkEntrustOrder' }
const showAssets: OrderAction = { type: 'assets', text: 'c2c.toProperty' }
const contactSupport: OrderAction = { type: 'support', text: 'qinglianxikefu' }

const toPay: StatusTexts = { title: 'c2c.plsUserPay', before: 'c2c.payTimecount' }
const toBePaid: StatusTexts = { title: 'c2c.waitBuy', after: 'c2c.waitBuyTip' }
const toRelease: StatusTexts = { title: 'c2c.sellWasSend', after: 'c2c.sellWasSendTip', late: 'c2c.coinEnd' }
const toBeReleased: StatusTexts = {
  title: 'c2c.waitSell',
  before: 'c2c.waitSellTime',
  after: 'c2c.waitSellTime2',
  late: 'c2c.coinSellEnd',
}
const underAppeal: StatusTexts = { title: 'shensuzhong', note: 'c2c.appealForm.otherAppealTip' }
const done: StatusTexts = { title: 'jiaoywc' }
const cancelled: StatusTexts = { title: 'yiquxiao' }
const unknown: StatusTexts = { title: 'lookedInto', note: 'questionsOrderContactCustomerService' }

const [payment, coins]: Deadline[] = ['timeOutTime', 'releaseTimeOutTime']
/**
 * Both roles get the same object, so a view must not be changed in place.
 */
const forBothRoles = <Row>(row: Row) => ({ taker: row, merchant: row })

/**
 * The side is the viewer's own. While unpaid, a buying taker may cancel, but a buying merchant
 * gets an appeal instead; from `paid` on the role makes no difference. A status that is missing
 * here falls through to the rest of `orderStatusView`.
 */
const activeViews: Partial<Record<TradeStatus, Record<TradeSide, Record<TradeRole, OrderStatusView>>>> = {
  [tradeStatus.unpaid]: {
    buyer: {
      taker: { view: 'pay', step: 1, until: payment, texts: toPay, actions: [cancel, declare] },
      merchant: { view: 'pay', step: 1, until: payment, texts: toPay, actions: [appeal, declare] },
    },
    seller: {
      taker: { view: 'follow', step: 1, until: payment, texts: toBePaid, actions: [releaseLater] },
      merchant: { view: 'follow', step: 2, until: payment, texts: toBePaid, actions: [releaseLater] },
    },
  },
  [tradeStatus.paid]: {
    buyer: forBothRoles({ view: 'follow', step: 2, until: coins, texts: toBeReleased, actions: [appeal] }),
    seller: forBothRoles({
      view: 'follow',
      step: 2,
      until: coins,
      texts: toRelease,
      actions: [appeal, release],
    }),
  },
  [tradeStatus.appealed]: {
    buyer: forBothRoles({ view: 'follow', step: 2, texts: underAppeal, actions: [showAppeal] }),
    seller: forBothRoles({ view: 'follow', step: 2, texts: underAppeal, actions: [showAppeal] }),
  },
}

/**
 * Measured on the exchange's clock, since a device's clock may be off. A deadline 6000 ms ahead
 * gives 6000 and one that has passed gives 0, never a negative number; undefined means that there
 * is no deadline to count to.
 */
export function stepTimeLeftMs(trade: Trade, { until }: OrderStatusView): number | undefined {
  const deadline = until && trade[until]
  return deadline ? Math.max(0, deadline - exchangeNow()) : undefined
}

/**
 * A flag without a result isn't a verdict: the appeal may have been withdrawn.
 */
export const hasVerdict = ({ appealFlag, appealResult }: Trade): boolean =>
  Boolean(appealFlag && appealResult)

export function orderStatusView(trade: Trade): OrderStatusView {
  const { orderStatus: status, side, role } = trade
  const view = activeViews[status]?.[side][role]
  // Must come before the check for unknown statuses, because running orders aren't finished either
  // and would all be shown as unknown.
  if (view) return view
  // A newer exchange may use unknown statuses; a buyer who has paid mustn't see "cancelled".
  if (!isFinished(status)) return { view: 'follow', step: 0, texts: unknown, actions: [contactSupport] }
  const finished = { view: 'outcome' } as const
  // Whatever is finished but not completed counts as cancelled, an expired order included.
  if (status !== tradeStatus.completed) return { ...finished, step: 0, texts: cancelled, actions: [] }
  // Last in both lists, which makes it the main action even beside a verdict.
  const next = role === 'merchant' ? showAd : showAssets
  return { ...finished, step: 3, texts: done, actions: hasVerdict(trade) ? [showVerdict, next] : [next] }
}
