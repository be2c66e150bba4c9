import { call } from '../../requests/exchange'
import { activities } from '@common/backend/activities'
import type { NewMemberBenefits } from '@common/backend/activities'
import { succeeded } from '@common/backend/endpoint'
import { readTime } from '@common/dates'

/** Nobody waits longer than this for a promotion. */
const patience = 2000

/** Do those who register now get something for it? */
export async function rewardsRun(now = Date.now()): Promise<boolean> {
  const late = new Promise<undefined>((resolve) => setTimeout(() => resolve(undefined), patience))
  const answer = await Promise.race([call(activities.invitations), late])
  if (!succeeded(answer) || !answer.data?.activityRegisterEnable) return false
  const start = readTime(answer.data.activityStartTime)
  return start !== undefined && now > start.getTime()
}

/** What new members can earn, if anything. */
export async function loadRewards(): Promise<NewMemberBenefits | undefined> {
  const answer = await call(activities.newMemberBenefits)
  return succeeded(answer) && answer.data?.maxTotalBonus ? answer.data : undefined
}
