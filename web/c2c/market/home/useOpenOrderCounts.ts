/*
 * Keeps two counts of unfinished orders current, by polling every 30 seconds and at once when the
 * app reports an order update. Both paths need a signed-in member.
 */
import { trades } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { usePolling } from '@common/async/usePolling'
import { call, memberId } from '@common/runtime/runtime'
import { shallowReactive } from 'vue'
import { onOrderUpdate } from '../../../page/appEvents'

const pollIntervalMs = 30_000

export function useOpenOrderCounts() {
  const counts = shallowReactive({ taker: 0, merchant: 0 })
  const { pollNow } = usePolling(
    async () => {
      // The counts come from the response's total, so the page itself can be tiny.
      const running = { pageNo: 1, pageSize: 2, isFinish: 0 } as const
      const [taken, onOwnAds] = await Promise.all([
        call(trades.taken, running),
        call(trades.onOwnAds, running),
      ])
      // Each count is updated on its own: if one request fails, its last value stays while the
      // other still changes.
      if (succeeded(taken)) counts.taker = Number(taken.data?.total ?? 0)
      if (succeeded(onOwnAds)) counts.merchant = Number(onOwnAds.data?.total ?? 0)
    },
    () => (memberId() === undefined ? undefined : pollIntervalMs),
  )
  onOrderUpdate(() => void (memberId() !== undefined && pollNow()))
  return counts
}
