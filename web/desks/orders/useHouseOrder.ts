/*
 * Loads one house order and keeps it current, along with a countdown to its next deadline and the
 * steps a member can take. `load` is the only source: `order` and `status` derive from it, and it
 * is polled as long as the status is a running one. Each step passes `runStep` a test that judges
 * the order by its status.
 */
import { houseDesk } from '@common/backend/desks'
import { useCountDown } from '@common/async/countDown'
import { exchangeNow } from '@common/time/exchangeTime'
import { call, memberId, usePageVisibility } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import type { HouseOrder, HouseStatus } from '@common/records/desks'
import { computed, shallowRef, watch } from 'vue'
import { useOrderSteps } from '../../deals/useOrderSteps'
import { timeLeftMs } from './deadline'
import { houseStatus, isRunning } from './status'

const pollIntervalMs = 4000

export function useHouseOrder(orderId: string) {
  const load = useAsyncData(
    () => call(houseDesk.order, { orderId }),
    () => (orderId ? memberId() : undefined),
    { mayEnd: true },
  )
  const order = computed(() => load.data)
  const status = computed(() => order.value?.status)

  const isCounting = shallowRef(false)
  const { left, start, stop } = useCountDown(() => (isCounting.value = false))
  // Watches the status alone, so a poll that brings the same status leaves the countdown running.
  watch(
    status,
    () => {
      // The new status may have no deadline, and then nothing below would replace the old
      // countdown.
      stop()
      const time = order.value && timeLeftMs(order.value, exchangeNow())
      isCounting.value = time !== undefined
      if (time) start(time)
    },
    { immediate: true },
  )

  load.keepFresh(() => (order.value && isRunning(houseStatus(order.value)) ? pollIntervalMs : undefined))
  usePageVisibility().onReturn(() => void load.refresh())

  const { busy, runStep } = useOrderSteps(load)
  // A listed status means success, another status that differs from the one before means `missed`,
  // and an unchanged one gives false. For a declared payment, PAID gives true, CANCELED gives
  // `missed` and UNPAID gives false.
  const hasReached =
    (...statuses: HouseStatus[]) =>
    (now: HouseOrder, before?: HouseOrder) =>
      statuses.includes(now.status) || (now.status !== before?.status && 'missed')

  return {
    load,
    order,
    left: computed(() => (isCounting.value ? left.value : undefined)),
    busy,
    cancel: () => runStep(houseDesk.cancel, { orderId }, hasReached('CANCELED')),
    declarePaid: (img: string) =>
      runStep(houseDesk.declarePaid, { orderId, img }, hasReached('PAID', 'COMPLETED')),
    confirmReceipt: () => runStep(houseDesk.confirmReceipt, { orderId }, hasReached('COMPLETED')),
  }
}
