import { call } from '../../requests/exchange'
import { succeeded } from '@common/backend/endpoint'
import { invitations } from '@common/backend/invitations'
import { tasks } from '@common/backend/rewards'
import { exchangeNow } from '@common/time/exchangeTime'
import { floatOperate } from '@common/numbers/arithmetic'
import { within } from '@common/time/pauses'
import type { NewcomerBenefits } from '@common/records/rewards'
import type { DecimalValue } from '@common/records/wallets'

/** Nobody waits longer than this for a promotion. */
const waitForPromotion = 2000

interface Campaign {
  activityRegisterEnable: boolean
  activityStartTime: number
}

/** Do those who register now get something for it? */
export function rewardsNewcomers({ activityRegisterEnable, activityStartTime }: Campaign): boolean {
  return activityRegisterEnable && exchangeNow() > activityStartTime
}

/** The same, for somebody who has just registered. */
export async function rewardsRun(): Promise<boolean> {
  const answer = await within(waitForPromotion, call(invitations.campaigns))
  return answer !== undefined && succeeded(answer) && answer.data != null && rewardsNewcomers(answer.data)
}

export interface Rewards {
  /** With its coin. */
  total: string
  coin: string
  steps: { name: 'registerBonus' | 'kycBonus' | 'rechargeBonus' | 'tradeBonus'; amount: DecimalValue }[]
}

/** What new members can earn, if anything. */
export async function loadRewards(): Promise<Rewards | undefined> {
  const answer = await call(tasks.newcomerBenefits)
  return succeeded(answer) && answer.data?.maxTotalBonus ? rewardsOf(answer.data) : undefined
}

/** Step by step, so that the steps come to the total. The first trades on both markets are one of them. */
export function rewardsOf({ maxTotalBonus, coinUnit, ...bonuses }: NewcomerBenefits): Rewards {
  const { registerBonus, kycBonus, rechargeBonus, spotTradeBonus, swapTradeBonus } = bonuses
  const tradeBonus = floatOperate('add', Number(spotTradeBonus) || 0, Number(swapTradeBonus) || 0) ?? 0
  const steps: Rewards['steps'] = [
    { name: 'registerBonus', amount: registerBonus },
    { name: 'kycBonus', amount: kycBonus },
    { name: 'rechargeBonus', amount: rechargeBonus },
    { name: 'tradeBonus', amount: tradeBonus },
  ]
  return { total: maxTotalBonus, coin: coinUnit, steps: steps.filter(({ amount }) => Number(amount) > 0) }
}
