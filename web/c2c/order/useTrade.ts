import { memberId, usePage } from '@common/halves/half'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { computed, shallowRef } from 'vue'
import { askForTrade, type TradeKey } from '../trade'
import { standingOf } from './standing'

/** How often an order is asked for, in ms. */
const pause = 5000

/**
 * An order as it is now. It is asked for again while somebody else can change it, and whenever the last answer got lost, its
 * deadline has passed or a step of the member's own waits for an answer: nothing makes its page stand still for good.
 */
export function useTrade(key: TradeKey) {
  const isLost = shallowRef(false)
  const known = useFirstLoad(async () => {
    const answer = await askForTrade(key)
    isLost.value = !answer.data
    return answer
  }, memberId)
  const trade = computed(() => known.data)
  const standing = computed(() => trade.value && standingOf(trade.value))

  const passed = shallowRef<number>()
  const isLate = () => standing.value?.until !== undefined && passed.value === trade.value?.timeOutTime
  const isWaiting = shallowRef(false)
  const isMoving = () => !standing.value?.rests || isLost.value || isWaiting.value || isLate()
  known.keepFresh(() => (isMoving() ? pause : undefined))
  usePage().onReturn(() => void (isMoving() || known.renew()))

  return {
    known,
    trade,
    standing,
    /** The time to pay is over, by the count-down. */
    pass: () => void (passed.value = trade.value?.timeOutTime),
    /** Does a step of the member's own wait for its answer? */
    isWaiting,
  }
}
