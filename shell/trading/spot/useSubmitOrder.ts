/*
 * Takes an order from the form to the exchange. placeOrder() copies the draft and its summary,
 * checks them, asks for confirmation and sends just that copy, so edits or price moves in the
 * meantime don't reach the request. useOrderFlow supplies the popups and messages shared with
 * other markets, and the helpers below turn a problem or a draft into text for them.
 */
import { useBusy } from '@common/async/busy'
import { orders } from '@common/backend/orders'
import type { SpotSymbol } from '@common/records/markets'
import { routes } from '@common/routes'
import { pages } from '@kit'
import { call } from '../../requests/exchange'
import { useAnalysisStore } from '../../session/analysis'
import { useTexts } from '../../session/i18n'
import { useRootStore } from '../../session/root'
import { useUserStore } from '../../session/user'
import { explain } from '../../views/dialog/confirm'
import type { OrderInfo } from '../orderRows'
import { useOrderFlow } from '../useOrderFlow'
import { marketOrder } from '../order'
import { byValue, type OrderDraft } from './draft'
import { type Field, isCovered, type Problem, findProblem } from './problem'
import { estimateFee, estimateGain, createOrder, sentUnit, orderTotal } from './request'
import type { Summary } from './summary'
import type { SpotAccount } from './useSpotAccount'
import type { SpotForm } from './useSpotForm'
import type { useSpotMarket } from './useSpotMarket'

interface Dependencies {
  form: SpotForm
  spot: ReturnType<typeof useSpotMarket>
  account: SpotAccount
  focusField: (field: Field) => void
}

/** Only confirmed values are sent. */
export function useSubmitOrder({ form, spot, account, focusField }: Dependencies) {
  const t = useTexts()
  const root = useRootStore()
  const user = useUserStore()
  const { busy, run } = useBusy()
  const { showProblem, offerFunds, confirmWithUser, finish } = useOrderFlow({
    market: 'spot',
    // A getter, so the flow sees the pair that is current when it opens a popup.
    pair: () => spot.pair.value,
    focusField,
    refresh: account.refresh,
  })

  async function placeOrder(): Promise<void> {
    const symbol = spot.pair.value
    if (!user.isLoggedIn) {
      report()
      return pages.open(routes.auth.login())
    }
    const terms = spot.terms.value
    const context = form.context.value
    const summary = form.summary.value
    // Without terms the form has no context or summary either, and nothing can be checked yet.
    if (!terms || !context || !summary) return
    if (!spot.isOpen.value) return void explain({ text: t.value.openTradeTime })

    // A copy, because the draft is reactive and can still be edited during the confirmation.
    const draft = { ...form.draft }
    // Identifies a repeated order by what the user entered. A suggested price that moved from 400
    // to 401 therefore doesn't make it a different order.
    const fingerprint = [symbol, form.getUserInput()]
    const problem = findProblem(draft, summary, terms)
    if (problem) return showProblem(problem, problemText(problem))
    // With confirmations off, the order goes out at once, and the exchange checks the balance.
    if (root.confirmOrder && !isCovered(draft, summary, context)) return offerFunds()

    // Prepared before the confirmation opens, so that edits made while it is open keep the form
    // from being cleared.
    const clear = form.prepareClear()
    report()
    const order = await confirmWithUser(
      { symbol, draft, values: summary },
      createOrderInfo(draft, summary, terms),
    )
    // Nothing is sent when the confirmation or the choice of a coupon was cancelled.
    if (!order) return
    const response = await call({ ...orders.add, fingerprint }, createOrder(order))
    await finish(response, t.value.orderSuccess, clear)
  }

  function problemText(problem: Problem): string | undefined {
    // No text is needed, because showProblem() opens the funds popup for this case.
    if (problem.is === 'unaffordable') return undefined
    if (problem.is === 'missing')
      return problem.field === 'price' ? t.value.shrmairjiage : t.value.canNotBeEmpty
    const { coinSymbol, baseSymbol } = spot.terms.value ?? {}
    // The limit is given in the unit it applies to: a limit of 10 on the value of BTC/USDT ends in
    // "10 USDT", one on the quantity in "10 BTC".
    const [text, coin] =
      problem.unit === byValue
        ? [t.value.xiadanjiaoyiexiaoyuzuixiao, baseSymbol]
        : [problem.is === 'small' ? t.value.minc2cOrderNum : t.value.maxc2cOrderNum, coinSymbol]
    return `${text} ${problem.limit} ${coin}`
  }

  function createOrderInfo(draft: OrderDraft, values: Summary, terms: SpotSymbol): OrderInfo {
    const { baseSymbol, coinSymbol, coinScale } = terms
    const isAtMarket = draft.kind === marketOrder
    // A market order may be sent in another unit than it was entered in. The confirmation shows
    // the one that is sent.
    const unit = isAtMarket ? sentUnit(draft) : draft.unit
    const value = orderTotal({ draft, values }).toString()
    return {
      direction: draft.side === 'BUY' ? 1 : 2,
      symbol: spot.pair.value,
      baseSymbol,
      coinSymbol,
      spotType: draft.kind,
      limitPrice: values.price.toString(),
      unitType: unit,
      tradePrice: value,
      limitAmount: unit === byValue ? value : values.quantity.toString(),
      gain: isAtMarket ? estimateGain({ draft, values }, coinScale)?.toString() : undefined,
      fee: estimateFee({ draft, values }, terms)?.toString(),
    }
  }

  // Reads the live form, so it has to run before the confirmation, while the form still matches
  // the order.
  const report = () =>
    useAnalysisStore().sendEvent({
      eventName: form.draft.side === 'BUY' ? 'spot_buy' : 'spot_sell',
      params: { coin: spot.pair.value, limitAmount: form.summary.value?.quantity.toString() ?? '' },
    })

  // While one order is being placed, a further submit doesn't start another.
  return { submit: () => run(placeOrder), isPlacing: busy }
}
