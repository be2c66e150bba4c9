import { houseDesk } from '@common/backend/desks'
import { untilLeft, useBusy } from '@common/asking/busy'
import { useCountDown } from '@common/asking/countDown'
import { call, memberId, usePage } from '@common/halves/half'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import type { HouseOrder } from '@common/records/desks'
import { deedOf } from '@common/records/c2c/sides'
import { ways } from '@common/ways'
import { pages } from '@kit/page'
import { computed, shallowRef, watch } from 'vue'
import { areUnread } from '../../deals/newFigures'
import { useOrdering } from '../../deals/useOrdering'
import { explain } from '../../views/dialog/ask'
import type { Draft } from './handOver'
import { knownCard } from './terms'
import { priceLife, useDesk } from './useDesk'

/** An order with the exchange itself that is about to be placed, at a price that stands for half a minute each time. */
export function useHousePlacing(draft: Draft) {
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

  const list = side.value === 'buyer' ? houseDesk.purchases : houseDesk.sales
  const order = useOrdering({ newest: () => call(list, { pageNo: 1, pageSize: 5 }), keyOf: ({ id }) => id })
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
      const found = {
        wish: [deal.coinUnit, deal.legalUnit, typed, desk[typed].value, bankId],
        keyIn: ({ id }: { id: number | string }) => id,
        isMeant: ({ amount, money }: HouseOrder) =>
          Number(amount) === Number(deal.coinAmount) && Number(money) === Number(deal.legalAmount),
      }
      const placed = await (side.value === 'buyer'
        ? order({ kind: 'housePurchase', fields: deal, ...found })
        : order({ kind: 'houseSale', fields: { ...deal, bankId }, ...found }))
      if ('key' in placed) {
        pages.replace(ways.desks.platformOrder({ orderId: placed.key }))
        return untilLeft
      }
      // It may be the price that doesn't hold any more.
      void load.renew()
      const isRead = explain({ text: placed.reason })
      if (!placed.isUnknown) return undefined
      await isRead
      // A member who doesn't find it there comes back to the same order.
      pages.open(ways.desks.platformOrders({ type: deedOf(side.value) }))
      return undefined
    })

  return { desk, life, hasNewPrice, cards, card, busy, place }
}
