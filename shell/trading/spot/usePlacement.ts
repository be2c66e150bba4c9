/*
 * Takes a spot order from the tap to the exchange's answer. `place` runs `take`, which stops at
 * the first obstacle: no login, data not yet loaded, a closed market, a problem with the entry or
 * too little balance. After that come the confirmation, if it is switched on, and the coupon, and
 * `send` delivers the result. The order is put together before the first wait, and the same object
 * is confirmed and sent, so later changes to the form don't reach it.
 */
import { succeeded } from '@common/backend/endpoint'
import { orders } from '@common/backend/orders'
import { useBusy } from '@common/asking/busy'
import { ways } from '@common/ways'
import { idleTime, pages, toast } from '@kit'
import { call } from '../../requests/exchange'
import { useAnalysisStore } from '../../session/analysis'
import { useTexts } from '../../session/i18n'
import { setConfirmation } from '../../session/preferences'
import { useRootStore } from '../../session/root'
import { useUserStore } from '../../session/user'
import { askPopup } from '../../views/askPopup'
import { explain } from '../../views/dialog/confirm'
import { askForCoupons, offerCoupon } from '../../views/offerCoupon'
import { tellOutcome } from '@common/asking/outcome'
import { tradingPopups } from '../popups'
import { byValue } from './entry'
import { isCovered, type Problem, problemWith } from './problem'
import { newOrder, type Order, totalOf } from './request'
import type { SpotAccount } from './useSpotAccount'
import type { SpotForm } from './useSpotForm'
import type { useSpotMarket } from './useSpotMarket'

/**
 * The fields that can be reported as missing, taken from `Problem` so that the two can't drift
 * apart.
 */
type Field = Extract<Problem, { is: 'missing' }>['field']

interface Surroundings {
  form: SpotForm
  spot: ReturnType<typeof useSpotMarket>
  account: SpotAccount
  /** Shows somebody the field that he has left empty. */
  pointAt: (field: Field) => void
}

/** From the tap on "buy" or "sell" to what the exchange says. What was confirmed is what is sent, and only once. */
export function usePlacement({ form, spot, account, pointAt }: Surroundings) {
  const t = useTexts()
  const root = useRootStore()
  const user = useUserStore()
  const { busy, run } = useBusy()

  async function take(): Promise<void> {
    const symbol = spot.pair.value
    if (!user.isLoggedIn) {
      // The tap is reported even when it leads to the login page.
      report()
      return pages.open(ways.entrance.login())
    }
    const terms = spot.terms.value
    const situation = form.situation.value
    const summary = form.summary.value
    // Until all three are there, a tap does nothing.
    if (!terms || !situation || !summary) return
    if (!spot.isOpen.value) return void explain({ text: t.value.openTradeTime })

    // A copy, because the form can still change while the popups are open.
    const entry = { ...form.entry }
    const problem = problemWith(entry, summary, terms)
    if (problem) return tell(problem)
    // With confirmations switched off, the balance isn't compared here and the order goes on to
    // the exchange.
    if (root.confirmOrder && !isCovered(entry, summary, situation)) return offerFunds()

    // Remembered before the popups, to be compared once they are answered.
    const member = user.quonUserInfo.id
    const order: Order = { symbol, entry, summary }
    // Obtained before the popups open, but called only after the exchange has accepted the order.
    const clear = form.clearing()
    report()
    // With confirmations off this is `false`, which passes the check for `undefined` below and
    // leaves the setting alone.
    const confirmed = root.confirmOrder && confirm(order)
    // After the picture of the confirmation, and before its answer.
    const coupons = idleTime(300).then(askForCoupons)
    const notAgain = await confirmed
    if (notAgain === undefined) return
    // The coupons were requested while the confirmation was open, so part of the wait is already
    // over.
    const coupon = await offerCoupon('spot', 'selectSpotCoupon', coupons)
    // Who has logged in meanwhile never asked for this.
    if (!coupon || member !== user.quonUserInfo.id) return
    // Saved only now: whoever backs out at the coupon keeps the confirmation.
    if (notAgain) setConfirmation('confirmOrder', false)
    await send({ ...order, ...coupon }, clear)
  }

  function tell(problem: Problem): void {
    if (problem.is === 'unaffordable') return offerFunds()
    if (problem.is === 'missing') {
      toast(problem.field === 'price' ? t.value.shrmairjiage : t.value.canNotBeEmpty)
      return pointAt(problem.field)
    }
    // The remaining problems are limits, and the unit decides which coin is named beside the
    // number.
    const { coinSymbol, baseSymbol } = spot.terms.value ?? {}
    const [words, coin] =
      problem.unit === byValue
        ? [t.value.xiadanjiaoyiexiaoyuzuixiao, baseSymbol]
        : [problem.is === 'small' ? t.value.minc2cOrderNum : t.value.maxc2cOrderNum, coinSymbol]
    toast(`${words} ${problem.than} ${coin}`)
    pointAt('amount')
  }

  const offerFunds = () => void askPopup(tradingPopups.funds, { symbol: spot.pair.value })

  /** Whether such questions are to end; nothing: the order isn't wanted. */
  function confirm({ symbol, entry, summary }: Order): Promise<boolean | undefined> {
    const { baseSymbol, coinSymbol } = spot.terms.value ?? {}
    // Used twice below: as the total, and as the amount if the order is counted in value.
    const value = totalOf({ entry, summary }).toString()
    return askPopup(tradingPopups.order, {
      eventName: 'spot_order_confirm',
      type: 'spot',
      orderInfo: {
        direction: entry.side === 'BUY' ? 1 : 2,
        symbol,
        baseSymbol,
        coinSymbol,
        spotType: entry.kind,
        limitPrice: summary.price.toString(),
        unitType: entry.unit,
        tradePrice: value,
        limitAmount: entry.unit === byValue ? value : summary.quantity.toString(),
      },
    })
  }

  // The form is cleared on success alone, so a refused order can be corrected and tried again.
  async function send(order: Order, clear: () => void): Promise<void> {
    const answer = await call(orders.add, newOrder(order))
    if (succeeded(answer)) {
      toast(t.value.orderSuccess)
      clear()
    } else tellOutcome(answer)
    // Started after every answer, but waited for only if the answer was lost.
    const shown = account.refresh()
    // It may have arrived all the same: nobody orders again before he can see whether it has.
    if (answer.isLost) await shown
  }

  // Reads the live form, so `take` calls it before the first popup can let the entry change.
  const report = () =>
    useAnalysisStore().sendEvent({
      eventName: form.entry.side === 'BUY' ? 'spot_buy' : 'spot_sell',
      params: { coin: spot.pair.value, limitAmount: form.summary.value?.quantity.toString() ?? '' },
    })

  return { place: () => run(take), isPlacing: busy }
}
