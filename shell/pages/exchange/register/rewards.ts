import { succeeded } from '@common/backend/endpoint'
import { readTime } from '@common/dates'
import { exchangeService } from '../../../services/exchangeService'

/** Nobody waits longer than this for a promotion. */
const patience = 2000

/** Do those who register now get something for it? */
export async function rewardsRun(now = Date.now()): Promise<boolean> {
  const late = new Promise<undefined>((resolve) => setTimeout(() => resolve(undefined), patience))
  const answer = await Promise.race([exchangeService.inviteConfig(), late])
  if (!succeeded(answer) || !answer.data?.activityRegisterEnable) return false
  const start = readTime(answer.data.activityStartTime)
  return start !== undefined && now > start.getTime()
}

/** What a new member can earn; the sum comes with its coin. */
export interface Rewards {
  maxTotalBonus: number | string
  registerBonus: number
  kycBonus: number
  rechargeBonus: number
  coinUnit?: string
}

/** Nothing while nobody has said that there is any. */
export async function loadRewards(): Promise<Rewards | undefined> {
  const answer = await exchangeService.memberActivityConfig()
  const rewards = succeeded(answer) ? (answer.data as Rewards | undefined) : undefined
  return rewards?.maxTotalBonus ? rewards : undefined
}
