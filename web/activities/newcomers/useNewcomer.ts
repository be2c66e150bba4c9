import { tasks } from '@common/backend/rewards'
import { call, memberId } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import type { NewcomerProgress } from '@common/records/rewards'
import { computed, shallowRef } from 'vue'

const steps = ['recharge', 'spot', 'futures'] as const

/** What a new member earns with each step. */
export const useBenefits = () => useAsyncData(() => call(tasks.newcomerBenefits))

/** How far a new member is, and what he hasn't been told yet. Everybody who isn't logged in may become one. */
export function useNewcomer(every: number) {
  const progress = useAsyncData(
    () => call(tasks.newcomerProgress),
    () => memberId() ?? 'guest',
  )
  progress.keepFresh(() => (memberId() === undefined ? undefined : every))

  const known = computed((): Partial<NewcomerProgress> => progress.data ?? {})
  const isMember = () => memberId() !== undefined

  /** The step whose reward was seen here, whether or not the exchange has heard of it. */
  const seen = shallowRef(0)
  const reward = computed(() => {
    const { currentShowBonus = 0, currentShowBonusAmount, myTotalBonusCoin } = known.value
    const type = steps[currentShowBonus - 1]
    return type && currentShowBonus !== seen.value
      ? { type, amount: `${currentShowBonusAmount} ${myTotalBonusCoin ?? 'USDT'}` }
      : undefined
  })

  const hasReadEnd = shallowRef(false)

  // Both go at once: nobody waits until the exchange has heard of it.
  async function closeReward(): Promise<void> {
    seen.value = known.value.currentShowBonus ?? 0
    await call(tasks.newcomerRewardSeen)
    await progress.renew()
  }
  async function closeNotice(): Promise<void> {
    hasReadEnd.value = true
    await call(tasks.newcomerEndSeen)
    await progress.renew()
  }

  return {
    progress,
    known,
    /** As long as nobody can tell, he may be. */
    isNew: computed(() => !isMember() || progress.state === 'failed' || Boolean(known.value.newMember)),
    /** He has just stopped being new, and doesn't know it. */
    hasEnded: computed(
      () =>
        isMember() && !known.value.newMember && known.value.newMemberShowTip === true && !hasReadEnd.value,
    ),
    reward,
    closeReward,
    closeNotice,
  }
}
