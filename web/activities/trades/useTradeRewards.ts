import { tasks } from '@common/backend/rewards'
import { call, usePage } from '@common/halves/half'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { together } from '../together'

/** What there is to be had for trades, and how far the member is. */
export function useTradeRewards() {
  const rewards = useFirstLoad(() => together([call(tasks.trades), call(tasks.tradesProgress)]))
  usePage().onReturn(rewards.renew)
  return rewards
}
