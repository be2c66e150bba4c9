import { call } from '../../requests/exchange'
import { succeeded } from '@common/backend/endpoint'
import { invitations } from '@common/backend/invitations'
import { tasks } from '@common/backend/rewards'
import { exchangeNow } from '@common/time/exchangeTime'
import { floatOperate } from '@common/numbers/arithmetic'
import { withTimeout } from '@common/time/delays'
import type { NewcomerBenefits } from '@common/records/rewards'
import type { DecimalValue } from '@common/records/wallets'

const campaignTimeoutMs = 2000

interface Campaign {
  activityRegisterEnable: boolean
  activityStartTime: number
}

export function isCampaignRunning({ activityRegisterEnable, activityStartTime }: Campaign): boolean {
  return activityRegisterEnable && exchangeNow() > activityStartTime
}

export async function hasNewcomerRewards(): Promise<boolean> {
  const response = await withTimeout(campaignTimeoutMs, call(invitations.campaigns))
  return (
    response !== undefined && succeeded(response) && response.data != null && isCampaignRunning(response.data)
  )
}

export interface Rewards {
  /** Includes the coin. */
  total: string
  coin: string
  steps: { name: 'registerBonus' | 'kycBonus' | 'rechargeBonus' | 'tradeBonus'; amount: DecimalValue }[]
}

export async function loadRewards(): Promise<Rewards | undefined> {
  const response = await call(tasks.newcomerBenefits)
  return succeeded(response) && response.data?.maxTotalBonus ? parseRewards(response.data) : undefined
}

/** Splits the rewards into steps that add up to the total. The first trades on both markets count as one step. */
export function parseRewards({ maxTotalBonus, coinUnit, ...bonuses }: NewcomerBenefits): Rewards {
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
