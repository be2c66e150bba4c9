/*
 * Connects a saved draft with the house desk: shows it with a countdown to the next price, and
 * sends it as a purchase or a sale. Amounts come from `useDesk` and change with each refresh, so
 * `placeOrder` reads them only when it is called and stops if the price has just changed. The
 * response decides what follows: the new order's page, the notice of an unknown outcome, or a
 * refresh of the terms along with the error.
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
import { useRecentChange } from '../../deals/useRecentChange'
import { useLanguage } from '../../session/useLanguage'
import { explainError } from '../../views/dialog/ask'
import { showUnknownOutcome } from '../../views/dialog/showUnknownOutcome'
import type { Draft } from './saveDraft'
import { validCard } from './terms'
import { priceRefreshMs, useDesk } from './useDesk'

export function usePlaceHouseOrder(draft: Draft) {
  const { t } = useLanguage()
  const desk = useDesk('house', draft)
  const { load, side, coin, currency, price, sum, quantity } = desk

  const countdown = useCountDown()
  // Each refresh restarts the countdown, even one that brings the same price.
  watch(
    () => load.data,
    () => countdown.start(priceRefreshMs),
    { immediate: true },
  )
  const hasNewPrice = shallowRef(false)
  // The draft's own price doesn't count as new, because the watcher ignores the initial value.
  watch(price, () => (hasNewPrice.value = true))
  const hasPriceJustChanged = useRecentChange(() => price.value)

  const cards = useAsyncData(
    () => call(houseDesk.card),
    () => (side.value === 'seller' ? memberId() : undefined),
  )
  // A seller may have added or changed a card on another page in the meantime.
  usePageVisibility().onReturn(() => side.value === 'seller' && cards.refresh())
  const card = computed(() => validCard(cards.data))

  const { busy, run } = useBusy()

  const placeOrder = () =>
    run(async () => {
      if (hasPriceJustChanged()) return undefined
      const fields = {
        coinAmount: quantity.value,
        coinUnit: coin.value?.unit ?? '',
        legalAmount: sum.value,
        legalUnit: currency.value?.unit ?? '',
      }
      const [typed, bankId] = [desk.lastTyped.value, card.value?.id ?? '']
      // Identifies the order by what the user entered. With 720 typed as the sum, a new price
      // changes the quantity but not this fingerprint.
      const fingerprint = [fields.coinUnit, fields.legalUnit, typed, desk[typed].value, bankId]
      const response = await (side.value === 'buyer'
        ? call({ ...houseDesk.buy, fingerprint, successText: t('orderSent') }, fields)
        : call({ ...houseDesk.sell, fingerprint, successText: t('orderSent') }, { ...fields, bankId }))
      // A failure and a success without an id both give a falsy value and go on to the checks
      // below.
      const orderId = succeeded(response) && response.data?.id
      if (orderId) {
        pages.replace(routes.desks.houseOrder({ orderId }))
        return untilPageCloses
      }
      if (response.isUnknown)
        return showUnknownOutcome(response, routes.desks.houseOrders({ type: sideParam(side.value) }))
      // The price may have expired.
      void load.refresh()
      // Neither call is awaited, so the error shows without waiting for the new terms.
      void explainError(response)
      return undefined
    })

  return { desk, countdown, hasNewPrice, cards, card, busy, placeOrder }
}
