/*
 * Sends a buy or sell order, depending on the ad's side, and deals with the answer. An order
 * number leads to a toast, the order's page and a wait for the user's return; without one, a
 * dialog explains what happened. All of it happens inside one run, so the busy state covers the
 * dialogs too.
 */
import { orderBlockedCode, type NewTrade, tradeSteps } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { errorText } from '@common/async/outcome'
import { call, toast, usePageVisibility } from '@common/runtime/runtime'
import type { Ad } from '@common/records/c2c/ads'
import type { PaymentMethod } from '@common/records/c2c/paymentMethods'
import { directionOf } from '@common/records/c2c/sides'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { useLanguage } from '../../../session/useLanguage'
import { confirm, explainError } from '../../../views/dialog/ask'
import { showUnknownOutcome } from '../../../views/dialog/showUnknownOutcome'

/** Stays busy until the user returns, so that an order can't be placed twice. */
export function usePlaceOrder() {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  // Replaced by the resolver of the wait in placeOrder; before that, a return to the page does
  // nothing.
  let resolveReturn = () => {}
  usePageVisibility().onReturn(() => resolveReturn())

  const placeOrder = (
    ad: Ad,
    draft: Pick<NewTrade, 'amount' | 'amountType' | 'payType'>,
    method?: PaymentMethod,
  ) =>
    run(async () => {
      // This memberId belongs to the ad's owner, not to the member who places the order.
      const order = { ...draft, advertiseNo: ad.advertiseNo, memberId: ad.memberId }
      const payout = {
        // Payment methods without a number are sent with their type's name.
        payAccountNo: (method?.payType === 1 && method.payAccountNo) || method?.payTypeName || '',
        receiveId: method?.receiveId ?? '',
      }
      const response = await (ad.side === 'buyer'
        ? call({ ...tradeSteps.buyer.place, successText: t('orderSent') }, order)
        : call({ ...tradeSteps.seller.place, successText: t('orderSent') }, { ...order, ...payout }))
      // A success without an order number does not count as placed and goes on to the branches
      // below.
      const orderNo = succeeded(response) && response.data?.orderNo
      if (orderNo) {
        toast(t('c2c.orderSuccess'))
        pages.open(routes.c2c.order({ orderNo, direction: directionOf(ad.side) }))
        await new Promise<void>((resolve) => (resolveReturn = resolve))
        // Reached only after the user's return, so a caller that clears its form on true does so
        // no earlier.
        return true
      }
      // Tested before the codes, because the order may exist after all; the dialog gets the route
      // of the order tab, where the user can look.
      if (response.isUnknown)
        return showUnknownOutcome(response, routes.c2c.home({ tab: 'order' }), t('c2c.order'))
      if (response.code === orderBlockedCode) {
        if (await confirm({ text: errorText(response), confirm: t('c2c.toUnbind'), cancel: t('okay') }))
          pages.open(routes.help.ticketForm({ type: '9' }))
      } else await explainError(response)
      return false
    })

  return { busy, placeOrder }
}
