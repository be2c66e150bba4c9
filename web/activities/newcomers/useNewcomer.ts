/*
 * Loads and polls a newcomer's progress and derives from it which notices to show: the reward of a
 * step and the end of the newcomer period. Closing a notice first sets a local mark that hides it,
 * then tells the exchange, then refreshes the progress. The marks live as long as the composable,
 * so they also cover a refresh that still brings the old state.
 */
import { tasks } from '@common/backend/rewards'
import { call, memberId } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import type { NewcomerProgress } from '@common/records/rewards'
import { computed, shallowRef } from 'vue'

const steps = ['recharge', 'spot', 'futures'] as const

export const useBenefits = () => useAsyncData(() => call(tasks.newcomerBenefits))

export function useNewcomer(pollIntervalMs: number) {
  const progress = useAsyncData(
    () => call(tasks.newcomerProgress),
    () => memberId() ?? 'guest',
  )
  // Guests get no polling interval; it is a function so that the member ID is read when it is
  // called.
  progress.keepFresh(() => (memberId() === undefined ? undefined : pollIntervalMs))

  const status = computed((): Partial<NewcomerProgress> => progress.data ?? {})
  const isMember = () => memberId() !== undefined

  /** The step whose reward was closed here. The exchange may not have recorded that yet. */
  const seenStep = shallowRef(0)
  const reward = computed(() => {
    const { currentShowBonus = 0, currentShowBonusAmount, myTotalBonusCoin } = status.value
    // Steps count from 1, so 1 gives recharge, while 0 looks up index -1 and yields no reward.
    const type = steps[currentShowBonus - 1]
    // Hides just the step that was closed: after closing step 1, a reward for step 2 still
    // appears.
    return type && currentShowBonus !== seenStep.value
      ? { type, amount: `${currentShowBonusAmount} ${myTotalBonusCoin ?? 'USDT'}` }
      : undefined
  })

  const isEndNoticeClosed = shallowRef(false)

  async function closeReward(): Promise<void> {
    // Must come before the first await, or the notice would stay until the exchange responds.
    seenStep.value = status.value.currentShowBonus ?? 0
    await call(tasks.newcomerRewardSeen)
    // Runs after the call has finished, so that the new progress can already reflect it.
    await progress.refresh()
  }
  async function closeNotice(): Promise<void> {
    isEndNoticeClosed.value = true
    await call(tasks.newcomerEndSeen)
    await progress.refresh()
  }

  return {
    progress,
    status,
    /** Also true for guests, and while the progress is unavailable. */
    isNew: computed(() => !isMember() || progress.state === 'failed' || Boolean(status.value.newMember)),
    hasEnded: computed(
      () =>
        isMember() &&
        !status.value.newMember &&
        status.value.newMemberShowTip === true &&
        !isEndNoticeClosed.value,
    ),
    reward,
    closeReward,
    closeNotice,
  }
}
