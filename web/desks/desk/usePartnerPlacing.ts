import { partnerDesk } from '@common/backend/desks'
import { useBusy } from '@common/asking/busy'
import { call, toast, usePage } from '@common/halves/half'
import { dataOf } from '@common/asking/outcome'
import { isSameAmount } from '@common/numbers/decimal'
import { deedOf, type TradeSide } from '@common/records/c2c/sides'
import type { PartnerOrder } from '@common/records/desks'
import { ways } from '@common/ways'
import { pages } from '@kit/page'
import { shallowRef } from 'vue'
import { areUnread } from '../../deals/newFigures'
import { useOrdering } from '../../deals/useOrdering'
import { may } from '../../proofs/gate'
import { useLanguage } from '../../session/useLanguage'
import { explain } from '../../views/dialog/ask'
import { payPartner } from '../payPartner'
import { whatIsWrong } from './limits'
import { type Summary, summaryOf } from './summary'
import type { Desk } from './useDesk'

/** An order as it is shown, whatever the form below holds by then. */
interface Shown {
  side: TradeSide
  coin: string
  currency: string
  summary: Summary
}

/** Orders with the partners: asked for, placed once, and paid on their own pages. */
export function usePartnerPlacing(desk: Desk) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  /** Waits for the member's yes. */
  const asked = shallowRef<Shown>()
  const isUnread = areUnread(() => asked.value)
  /** Has been placed. */
  const placed = shallowRef<Shown & { id: string; link?: string }>()

  const ordering = (side: TradeSide) =>
    useOrdering({
      newest: () =>
        call(side === 'buyer' ? partnerDesk.purchases : partnerDesk.sales, { pageNo: 1, pageSize: 5 }),
      keyOf: ({ otcOrderNo }: PartnerOrder) => otcOrderNo,
    })
  const order = { buyer: ordering('buyer'), seller: ordering('seller') }

  const submit = () =>
    run(async () => {
      if (!(await may(desk.side.value === 'buyer' ? 'purchase' : 'sale', ['phone']))) return
      const problem = whatIsWrong(desk, t)
      if (problem) return toast(problem)
      const wanted = inForm()
      if (wanted?.summary.asks) asked.value = wanted
      else if (wanted) await place(wanted)
    })

  /** What the form comes to at the price of now. */
  function inForm(): Shown | undefined {
    const [side, coin, currency] = [desk.side.value, desk.coin.value, desk.currency.value?.unit ?? '']
    const summary = coin && summaryOf(side, coin, desk.deal.value)
    return summary && { side, coin: coin.unit, currency, summary }
  }

  /** Partners stand by the price that they have named last. A member who still reads an older one decides anew. */
  const confirm = () =>
    run(async () => {
      const shown = asked.value
      if (!shown || isUnread()) return
      const now = inForm()
      if (JSON.stringify(now) === JSON.stringify(shown)) return place(shown)
      asked.value = now
      toast(t('confirmChangeRate'))
    })

  async function place(shown: Shown): Promise<void> {
    const { side, coin, currency, summary } = shown
    const amount = (side === 'buyer' ? summary.sum : summary.quantity).toFixed()
    const deal = { coinUnit: coin, legalUnit: currency, payAmount: amount }
    const typed = desk.typedLast.value
    const outcome = await order[side]({
      kind: side === 'buyer' ? 'partnerPurchase' : 'partnerSale',
      fields: deal,
      wish: [coin, currency, typed, desk[typed].value],
      keyIn: ({ otcOrderNo }) => otcOrderNo,
      isMeant: ({ coinUnit, legalAmountStr, coinAmountStr }) =>
        coinUnit === coin && isSameAmount(side === 'buyer' ? legalAmountStr : coinAmountStr, amount),
    })
    asked.value = undefined
    if ('key' in outcome) {
      desk.clear()
      placed.value = { ...shown, id: outcome.key, link: await linkOf(outcome, side) }
      return
    }
    // It may be the price that doesn't hold any more.
    void desk.load.renew()
    const isRead = explain({ text: outcome.reason })
    if (!outcome.isUnknown) return
    await isRead
    pages.open(ways.desks.merchantOrders({ type: deedOf(side) }))
  }

  function showOrder(): void {
    if (!placed.value) return
    const { side, id } = placed.value
    placed.value = undefined
    pages.open(ways.desks.merchantOrder({ type: deedOf(side), id }))
  }
  // A buyer who comes back from the partner's page, paid or not, wants to know how the order stands.
  usePage().onReturn(showOrder)

  return { busy, submit, asked, confirm, placed, pay: () => payPartner(placed.value?.link, t), showOrder }
}

/** Where a purchase is paid. Where its answer got lost, the order itself knows. */
async function linkOf({ key, given }: { key: string; given?: object }, side: TradeSide) {
  if (side === 'seller') return undefined
  return given && 'link' in given
    ? String(given.link)
    : (await dataOf(call(partnerDesk.purchase, { otcOrderNo: key })))?.payLink
}
