/*
 * Loads the trade tasks and their progress as one combined response, and asks again every 20
 * seconds while the view is visible; out of view it gives no interval.
 */
import { useAsyncData } from '@common/async/useAsyncData'
import { tasks } from '@common/backend/rewards'
import { call } from '@common/runtime/runtime'
import { useInView } from '@common/views/inView'
import { combineResponses } from '../combineResponses'

/** Open orders may be filled while the tab is shown. */
const pollIntervalMs = 20_000

export function useTradeRewards() {
  const rewards = useAsyncData(() => combineResponses([call(tasks.trades), call(tasks.tradesProgress)]))
  const isInView = useInView()
  rewards.keepFresh(() => (isInView.value ? pollIntervalMs : undefined))
  return rewards
}
