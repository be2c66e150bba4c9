/*
 * Takes an order from the form of a partners' desk to a placed order. `submit` takes a snapshot,
 * which either waits in `unconfirmed` for `confirm` or goes on directly; both ways lead through
 * `placeIfCurrent`, which compares it with the form again before `placeOrder` sends it. A
 * successful order moves to `placed`, from which it can be paid or shown. `submit` and `confirm`
 * share one `run`, and so one busy state.
 */
import { partnerDesk } from '@common/backend/desks'
import { type Endpoint, succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { call, toast, usePageVisibility } from '@common/runtime/runtime'
import { sideParam, type TradeSide } from '@common/records/c2c/sides'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { shallowRef } from 'vue'
import { useRecentChange } from '../../deals/useRecentChange'
import { checkPermission } from '../../verification/permission'
import { useLanguage } from '../../session/useLanguage'
import { explainError } from '../../views/dialog/ask'
import { showUnknownOutcome } from '../../views/dialog/showUnknownOutcome'
import { payPartner } from '../payPartner'
import { describeProblem } from './limitTexts'
import { type Summary, summaryOf } from './summary'
import type { Desk } from './useDesk'

/** An order as displayed, independent of later changes in the form. */
interface ShownOrder {
  side: TradeSide
  coin: string
  currency: string
  summary: Summary
}

export function usePlacePartnerOrder(desk: Desk) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const unconfirmed = shallowRef<ShownOrder>()
  // Guards against a tap on an order that was replaced just before, for example by
  // `placeIfCurrent` after a price change.
  const hasJustChanged = useRecentChange(() => unconfirmed.value)
  const placed = shallowRef<ShownOrder & { id: string; link?: string }>()

  const submit = () =>
    run(async () => {
      // Both are read before the first `await`, so they describe the form at the moment of the
      // tap. Read after the permission check, an amount changed in the meantime would be ordered
      // without having been compared.
      const [order, problem] = [readForm(), describeProblem(desk, t)]
      if (!(await checkPermission(desk.side.value === 'buyer' ? 'purchase' : 'sale', ['phone']))) return
      if (problem) return toast(problem)
      if (order?.summary.isConfirmationNeeded) unconfirmed.value = order
      else if (order) await placeIfCurrent(order)
    })

  // Returns undefined while there is no coin or no summary, so there is nothing to order.
  function readForm(): ShownOrder | undefined {
    const [side, coin, currency] = [desk.side.value, desk.coin.value, desk.currency.value?.unit ?? '']
    const summary = coin && summaryOf(side, coin, desk.amounts.value)
    return summary && { side, coin: coin.unit, currency, summary }
  }

  const confirm = () =>
    run(
      async () => void (unconfirmed.value && !hasJustChanged() && (await placeIfCurrent(unconfirmed.value))),
    )

  /** Partners guarantee their latest price. If the displayed order is outdated, the user has to confirm the new one. */
  async function placeIfCurrent(shown: ShownOrder): Promise<void> {
    const current = readForm()
    // Compares by content, since each call of `readForm` creates a new object; both have the same
    // order of keys. If the form no longer makes an order, `current` is undefined, which differs
    // from every shown order and closes the confirmation.
    if (JSON.stringify(current) === JSON.stringify(shown)) return placeOrder(shown)
    unconfirmed.value = current
    toast(t('confirmChangeRate'))
  }

  async function placeOrder(shown: ShownOrder): Promise<void> {
    const { side, coin, currency, summary } = shown
    // Buyers order by money and sellers by coins: at a price of 7, a sale of 50 coins sends 50 and
    // not 350.
    const amount = (side === 'buyer' ? summary.sum : summary.quantity).toFixed()
    const fields = { coinUnit: coin, legalUnit: currency, payAmount: amount }
    // There is no `await` between the comparison and this line, so the typed text still belongs to
    // the displayed order.
    const typed = desk.lastTyped.value
    const endpoint: Endpoint<typeof fields, { otcOrderNo: string; link?: string }, false> =
      side === 'buyer' ? partnerDesk.buy : partnerDesk.sell
    const fingerprint = [coin, currency, typed, desk[typed].value]
    const response = await call({ ...endpoint, fingerprint, successText: t('orderSent') }, fields)
    // Applies to failures too: another attempt starts with `submit` and a new snapshot.
    unconfirmed.value = undefined
    if (succeeded(response) && response.data) {
      // The form can be emptied because `placed` keeps its own copy of the order.
      desk.clear()
      placed.value = { ...shown, id: response.data.otcOrderNo, link: response.data.link }
      return
    }
    if (response.isUnknown)
      return showUnknownOutcome(response, routes.desks.partnerOrders({ type: sideParam(side) }))
    // The price may have expired.
    void desk.load.refresh()
    void explainError(response)
  }

  function showOrder(): void {
    if (!placed.value) return
    const { side, id } = placed.value
    // Cleared before the page opens, so that a later return to this page doesn't open the order
    // again.
    placed.value = undefined
    pages.open(routes.desks.partnerOrder({ type: sideParam(side), id }))
  }
  // Shows the order to a buyer who returns from the partner's page.
  usePageVisibility().onReturn(showOrder)

  return {
    busy,
    submit,
    unconfirmed,
    confirm,
    placed,
    pay: () => payPartner(placed.value?.link, t),
    showOrder,
  }
}
