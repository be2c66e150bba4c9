/*
 * Loads an order, derives its view and keeps both up to date while it runs. The view decides about
 * the polling: an outcome stops it. Unread messages are counted on a separate timer.
 */
import { usePolling } from '@common/async/usePolling'
import { trades } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { call, memberId, usePageVisibility } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { computed, shallowRef } from 'vue'
import { fetchTrade, type TradeKey } from '../trade'
import { orderStatusView } from './status'

const pollIntervalMs = 5000

export function useTrade(key: TradeKey) {
  const load = useAsyncData(() => fetchTrade(key), memberId, { mayEnd: true })
  const trade = computed(() => load.data)
  const statusView = computed(() => trade.value && orderStatusView(trade.value))
  // False before the first answer too, so loading goes on until an order has been seen.
  const isOver = () => statusView.value?.view === 'outcome'
  load.keepFresh(() => (isOver() ? undefined : pollIntervalMs))
  // An ended order is no longer polled, so a return to the page asks once more.
  usePageVisibility().onReturn(() => void (isOver() && load.refresh()))

  return { load, trade, statusView }
}

export function useUnreadCount(orderNo: () => string) {
  const unreadCount = shallowRef(0)
  usePolling(async () => {
    const response = await call(trades.unreadMessages, { otcOrderNo: orderNo() })
    // A failed request keeps the last count; a success without a number sets it to 0.
    if (succeeded(response)) unreadCount.value = response.data?.noReadMsgNum ?? 0
  }, 10_000)
  return unreadCount
}
