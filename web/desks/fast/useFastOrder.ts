/*
 * Places a quick-trade order with a partner or with a member, then leads the user to the order or
 * explains what went wrong. The price is confirmed first, and nothing is sent if it has moved.
 * Both kinds of order return either the page of the new order or the response with a list to look
 * in, so placeOrder treats their results the same way.
 */
import { partnerDesk } from '@common/backend/desks'
import { type Endpoint, succeeded } from '@common/backend/endpoint'
import { fastTrade } from '@common/backend/fastTrade'
import { untilPageCloses, useBusy } from '@common/async/busy'
import { call } from '@common/runtime/runtime'
import { sleep } from '@common/time/delays'
import { sideParam, parseSide } from '@common/records/c2c/sides'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { useLanguage } from '../../session/useLanguage'
import { explainError } from '../../views/dialog/ask'
import { showUnknownOutcome } from '../../views/dialog/showUnknownOutcome'
import { cleanAmount } from './keypad'
import { currency } from './terms'
import type { Choice, Offers, FastOrder } from './useOffers'

/** The exchange needs a moment before it finds a partner's new order. */
const partnerOrderDelayMs = 1000

export function useFastOrder(
  { direction, coinUnit, amount: typed, amountType }: FastOrder,
  { confirmPrice, quote }: Pick<Offers, 'confirmPrice' | 'quote'>,
) {
  const { t } = useLanguage()
  const successText = t('orderSent')
  const amount = cleanAmount(typed)
  const isBuying = direction === 0
  const { busy, run } = useBusy()

  async function orderFromPartner() {
    const type = sideParam(parseSide(direction))
    // Purchases from partners are sent in money, even if the user typed coins, so the sum comes
    // from the quote. Sales send the typed amount. toFixed avoids exponents in the text.
    const payAmount = isBuying ? (quote.value.sum?.toFixed() ?? '') : amount
    const fields = { coinUnit, legalUnit: currency, payAmount }
    const endpoint: Endpoint<typeof fields, { otcOrderNo: string }, false> = isBuying
      ? partnerDesk.buy
      : partnerDesk.sell
    // Uses the typed amount and not payAmount, which changes with the price: the same order keeps
    // the same fingerprint after a new quote.
    const fingerprint = [coinUnit, amount, amountType]
    const response = await call({ ...endpoint, fingerprint, successText }, fields)
    const id = succeeded(response) && response.data?.otcOrderNo
    // Also covers a successful response without an order number, as there is no order page to open
    // then.
    if (!id) return { response, list: routes.desks.partnerOrders({ type }) }
    if (isBuying) await sleep(partnerOrderDelayMs)
    return { order: routes.desks.partnerOrder({ type, id }) }
  }

  async function orderFromMember({ payType, payTypeName, payAccountNo, receiveId }: Choice) {
    const fields = { amount, amountType, coinUnit, payType, payAccountNo }
    // The two endpoints name the id of the payment method differently, and only a purchase also
    // sends the name of the payment type.
    const response = await (isBuying
      ? call(
          { ...fastTrade.buy, successText },
          { ...fields, advertiseDirection: 0, payTypeName, receivedId: receiveId },
        )
      : call({ ...fastTrade.sell, successText }, { ...fields, advertiseDirection: 1, receiveId }))
    const orderNo = succeeded(response) && response.data?.orderNo
    return orderNo
      ? { order: routes.c2c.order({ orderNo, direction, type: 'fastTrade' }) }
      : { response, list: routes.c2c.home({ tab: 'order', type: 'fastTrade' }) }
  }

  // Runs through useBusy, whose busy state is returned alongside for the page.
  const placeOrder = (choice: Choice) =>
    run(async () => {
      // Must come before any request: a false here means that the user hasn't had time to read the
      // current price.
      if (!(await confirmPrice())) return undefined
      const outcome = choice.isPartner ? await orderFromPartner() : await orderFromMember(choice)
      if (outcome.order !== undefined) {
        // Takes the place of this page, so the finished form doesn't stay underneath the order.
        pages.replace(outcome.order)
        return untilPageCloses
      }
      // The order may exist although no clear answer arrived, so the user is pointed to the list
      // instead of getting a plain error that invites a second order.
      if (outcome.response.isUnknown) return showUnknownOutcome(outcome.response, outcome.list)
      void explainError(outcome.response)
      return undefined
    })

  return { busy, placeOrder }
}
