import { houseDesk } from '@common/backend/desks'
import { succeeded } from '@common/backend/endpoint'
import { untilLeft, useBusy } from '@common/asking/busy'
import { useCountDown } from '@common/asking/countDown'
import { call, memberId, usePage } from '@common/halves/half'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { deedOf } from '@common/records/c2c/sides'
import { ways } from '@common/ways'
import { pages } from '@kit/page'
import { computed, shallowRef, watch } from 'vue'
import { areUnread } from '../../deals/newFigures'
import { useLanguage } from '../../session/useLanguage'
import { explain } from '../../views/dialog/ask'
import { lookUp } from '../../views/dialog/lookUp'
import type { Draft } from './handOver'
import { knownCard } from './terms'
import { priceLife, useDesk } from './useDesk'

/** An order with the exchange itself that is about to be placed, at a price that stands for half a minute each time. */
export function useHousePlacing(draft: Draft) {
  const { t } = useLanguage()
  const desk = useDesk('house', draft)
  const { load, side, coin, currency, price, sum, quantity } = desk

  const life = useCountDown()
  watch(
    () => load.data,
    () => life.start(priceLife),
    { immediate: true },
  )
  const hasNewPrice = shallowRef(false)
  watch(price, () => (hasNewPrice.value = true))
  const isUnread = areUnread(() => price.value)

  /** Where the money of a sale goes. A member may leave to add one, and come back. */
  const cards = useFirstLoad(
    () => call(houseDesk.card),
    () => (side.value === 'seller' ? memberId() : undefined),
  )
  usePage().onReturn(() => side.value === 'seller' && cards.renew())
  const card = computed(() => knownCard(cards.data))

  const { busy, run } = useBusy()

  const place = () =>
    run(async () => {
      if (isUnread()) return undefined
      const deal = {
        coinAmount: quantity.value,
        coinUnit: coin.value?.unit ?? '',
        legalAmount: sum.value,
        legalUnit: currency.value?.unit ?? '',
      }
      const [typed, bankId] = [desk.typedLast.value, card.value?.id ?? '']
      const wish = [deal.coinUnit, deal.legalUnit, typed, desk[typed].value, bankId]
      const answer = await (side.value === 'buyer'
        ? call({ ...houseDesk.buy, fingerprint: wish, successText: t('orderSent') }, deal)
        : call({ ...houseDesk.sell, fingerprint: wish, successText: t('orderSent') }, { ...deal, bankId }))
      const orderId = succeeded(answer) && answer.data?.id
      if (orderId) {
        pages.replace(ways.desks.platformOrder({ orderId }))
        return untilLeft
      }
      if (answer.isUnknown) return lookUp(answer, ways.desks.platformOrders({ type: deedOf(side.value) }))
      // It may be the price that doesn't hold any more.
      void load.renew()
      void explain({ text: answer.msg || t('czsb') })
      return undefined
    })

  return { desk, life, hasNewPrice, cards, card, busy, place }
}
