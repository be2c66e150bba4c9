import { tasks } from '@common/backend/rewards'
import { call } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { useInView } from '@common/views/inView'
import { together } from '../combineResponses'

/** Orders may be filled while somebody looks on. In ms. */
const every = 20_000

/** What there is to be had for trades, and how far the member is. */
export function useTradeRewards() {
  const rewards = useAsyncData(() => together([call(tasks.trades), call(tasks.tradesProgress)]))
  const isInView = useInView()
  rewards.keepFresh(() => (isInView.value ? every : undefined))
  return rewards
}
