import { partnerDesk } from '@common/backend/desks'
import { trades } from '@common/backend/c2c'
import { untilLeft, useBusy } from '@common/asking/busy'
import { call } from '@common/halves/half'
import { isSameAmount } from '@common/numbers/decimal'
import { sleep } from '@common/asking/pauses'
import { deedOf, sideOf } from '@common/records/c2c/sides'
import type { AnsweredListedTrade } from '@common/records/c2c/trades'
import type { PartnerOrder } from '@common/records/desks'
import { ways } from '@common/ways'
import { pages } from '@kit/page'
import { useOrdering } from '../../deals/useOrdering'
import { explain } from '../../views/dialog/ask'
import { amountIn } from './keypad'
import { currency } from './terms'
import type { Choice, Offers, Order } from './useOffers'

/** A partner's order is found only a moment after it was placed, in ms. */
const pause = 1000

/** Places an order with the merchant or partner who offers the best price, once, and leads to it. */
export function useFastOrder(
  { direction, coinUnit, amount: typed, amountType }: Order,
  { holds, bill }: Pick<Offers, 'holds' | 'bill'>,
) {
  const amount = amountIn(typed)
  const isBuying = direction === 0
  const page = { pageNo: 1, pageSize: 5 }
  const withPartner = useOrdering({
    newest: () => call(isBuying ? partnerDesk.purchases : partnerDesk.sales, page),
    keyOf: ({ otcOrderNo }: PartnerOrder) => otcOrderNo,
  })
  const withMember = useOrdering({
    newest: () => call(trades.taken, page),
    keyOf: ({ otcOrderNo }: AnsweredListedTrade) => otcOrderNo,
  })
  const { busy, run } = useBusy()

  async function askPartner() {
    const type = deedOf(sideOf(direction))
    const payAmount = isBuying ? (bill.value.sum?.toFixed() ?? '') : amount
    const deal = { coinUnit, legalUnit: currency, payAmount }
    const placed = await withPartner({
      kind: isBuying ? 'partnerPurchase' : 'partnerSale',
      fields: deal,
      wish: [coinUnit, amount, amountType],
      keyIn: ({ otcOrderNo }) => otcOrderNo,
      isMeant: ({ legalAmountStr, coinAmountStr }) =>
        isSameAmount(isBuying ? legalAmountStr : coinAmountStr, payAmount),
    })
    if (!('key' in placed)) return { ...placed, list: ways.desks.merchantOrders({ type }) }
    if (isBuying) await sleep(pause)
    return { order: ways.desks.merchantOrder({ type, id: placed.key }) }
  }

  async function askMember({ payType, payTypeName, payAccountNo, receiveId }: Choice) {
    const wish = { amount, amountType, coinUnit, payType, payAccountNo }
    const found = {
      keyIn: ({ orderNo }: { orderNo: string }) => orderNo,
      isMeant: ({ convertAmount, tradeAmount }: AnsweredListedTrade) =>
        isSameAmount(amountType === 2 ? convertAmount : tradeAmount, amount),
    }
    const placed = await (isBuying
      ? withMember({
          kind: 'quickPurchase',
          fields: { ...wish, advertiseDirection: 0, payTypeName, receivedId: receiveId },
          ...found,
        })
      : withMember({ kind: 'quickSale', fields: { ...wish, advertiseDirection: 1, receiveId }, ...found }))
    return 'key' in placed
      ? { order: ways.c2c.order({ orderNo: placed.key, direction, type: 'fastTrade' }) }
      : { ...placed, list: ways.c2c.home({ tab: 'order', type: 'fastTrade' }) }
  }

  const place = (choice: Choice) =>
    run(async () => {
      if (!(await holds())) return undefined
      const outcome = choice.isPartner ? await askPartner() : await askMember(choice)
      if (outcome.order !== undefined) {
        pages.replace(outcome.order)
        return untilLeft
      }
      const isRead = explain({ text: outcome.reason })
      if (!outcome.isUnknown) return undefined
      await isRead
      // Whoever doesn't find it there comes back to the same order.
      pages.open(outcome.list)
      return undefined
    })

  return { busy, place }
}
