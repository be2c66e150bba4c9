/*
 * Places a drafted order at the exchange's own desk. `useDesk` supplies live amounts and prices,
 * and each new set of terms restarts the countdown. `place` sends the amounts of that moment, with
 * the card of a seller, and then takes one of three ways: to the order's page, to the notice of an
 * unknown outcome, or back to the form with fresh terms and an explanation. Buyers never load a
 * card.
 */
import { houseDesk } from '@common/backend/desks'
import { succeeded } from '@common/backend/endpoint'
import { untilPageCloses, useBusy } from '@common/async/busy'
import { useCountDown } from '@common/async/countDown'
import { call, memberId, usePageVisibility } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { sideParam } from '@common/records/c2c/sides'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { computed, shallowRef, watch } from 'vue'
import { hasJustChanged } from '../../deals/recentChange'
import { useLanguage } from '../../session/useLanguage'
import { explain } from '../../views/dialog/ask'
import { showUnknownOutcome } from '../../views/dialog/showUnknownOutcome'
import type { Draft } from './saveDraft'
import { knownCard } from './terms'
import { priceLife, useDesk } from './useDesk'

/** An order with the exchange itself that is about to be placed, at a price that stands for half a minute each time. */
export function useHousePlacing(draft: Draft) {
  const { t } = useLanguage()
  const desk = useDesk('house', draft)
  const { load, side, coin, currency, price, sum, quantity } = desk

  // Follows the loaded data, not the price, so an unchanged price also gets a full new period. It
  // starts immediately, which gives the draft's price a period of its own.
  const life = useCountDown()
  watch(
    () => load.data,
    () => life.start(priceLife),
    { immediate: true },
  )
  // Set by the first price that differs from the draft's, and not reset here.
  const hasNewPrice = shallowRef(false)
  watch(price, () => (hasNewPrice.value = true))
  const isUnread = hasJustChanged(() => price.value)

  /** Where the money of a sale goes. A member may leave to add one, and come back. */
  const cards = useAsyncData(
    () => call(houseDesk.card),
    () => (side.value === 'seller' ? memberId() : undefined),
  )
  usePageVisibility().onReturn(() => side.value === 'seller' && cards.renew())
  const card = computed(() => knownCard(cards.data))

  const { busy, run } = useBusy()

  const place = () =>
    run(async () => {
      // A tap right after a price change may have been meant for the old price, so nothing is
      // sent.
      if (isUnread()) return undefined
      const deal = {
        coinAmount: quantity.value,
        coinUnit: coin.value?.unit ?? '',
        legalAmount: sum.value,
        legalUnit: currency.value?.unit ?? '',
      }
      // The wish contains the amount as typed and not the calculated one, so a new price alone
      // doesn't make it a different wish.
      const [typed, bankId] = [desk.typedLast.value, card.value?.id ?? '']
      const wish = [deal.coinUnit, deal.legalUnit, typed, desk[typed].value, bankId]
      const answer = await (side.value === 'buyer'
        ? call({ ...houseDesk.buy, fingerprint: wish, successText: t('orderSent') }, deal)
        : call({ ...houseDesk.sell, fingerprint: wish, successText: t('orderSent') }, { ...deal, bankId }))
      const orderId = succeeded(answer) && answer.data?.id
      if (orderId) {
        pages.replace(routes.desks.platformOrder({ orderId }))
        return untilPageCloses
      }
      // This has to come before the refresh and the error text: the order may exist, so the member
      // is directed to the list of orders.
      if (answer.isUnknown)
        return showUnknownOutcome(answer, routes.desks.platformOrders({ type: sideParam(side.value) }))
      // It may be the price that doesn't hold any more.
      void load.renew()
      void explain({ text: answer.msg || t('czsb') })
      return undefined
    })

  return { desk, life, hasNewPrice, cards, card, busy, place }
}
