import { houseDesk } from '@common/backend/desks'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/asking/busy'
import { useCountDown } from '@common/asking/countDown'
import { exchangeNow } from '@common/time/exchangeTime'
import { call, memberId, usePage } from '@common/halves/half'
import { dataOf, outcomeOfStep, tellRefusal } from '@common/asking/outcome'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import type { HouseStatus } from '@common/records/desks'
import { computed, shallowRef, watch } from 'vue'
import { timeLeft } from './deadline'
import { houseStanding, isRunning } from './standing'

/** How often an order is asked for until it is over, in ms. */
const pause = 4000

/** An order with the exchange itself, as it is now, and what its member can do with it. */
export function useHouseOrder(orderId: string) {
  const ask = () => call(houseDesk.order, { orderId })
  const load = useFirstLoad(ask, () => (orderId ? memberId() : undefined))
  const order = computed(() => load.data)
  const status = computed(() => order.value?.status)

  const isCounting = shallowRef(false)
  const { left, start, stop } = useCountDown(() => (isCounting.value = false))
  watch(
    status,
    () => {
      stop()
      const time = order.value && timeLeft(order.value, exchangeNow())
      isCounting.value = time !== undefined
      if (time) start(time)
    },
    { immediate: true },
  )

  load.keepFresh(() => (order.value && isRunning(houseStanding(order.value)) ? pause : undefined))
  usePage().onReturn(() => void load.renew())

  const { busy, run } = useBusy()
  /** A lost answer doesn't say whether the order has gone on: the order itself does. */
  const step = (change: () => Promise<Envelope>, ends: readonly HouseStatus[]) =>
    run(async () => {
      const from = status.value
      const answer = await outcomeOfStep(change(), async () => {
        const now = await dataOf(ask())
        return now && (ends.includes(now.status) || (now.status !== from && 'missed'))
      })
      await load.renew()
      if (!succeeded(answer)) tellRefusal(answer)
    })

  return {
    load,
    order,
    /** Until the deadline of whoever is to act; nothing while there is none. */
    left: computed(() => (isCounting.value ? left.value : undefined)),
    busy,
    cancel: () => step(() => call(houseDesk.cancel, { orderId }), ['CANCELED']),
    declarePaid: (img: string) =>
      step(() => call(houseDesk.declarePaid, { orderId, img }), ['PAID', 'COMPLETED']),
    confirmReceipt: () => step(() => call(houseDesk.confirmReceipt, { orderId }), ['COMPLETED']),
  }
}
