import type { NewcomerBenefits, NewcomerProgress } from '@common/records/rewards'
import type { DecimalValue } from '@common/records/wallets'
import type { WebTextKey } from '@common/texts/web'

export interface Step {
  name: 'recharge' | 'spot' | 'futures'
  number: 1 | 2 | 3
  title: WebTextKey
  info: WebTextKey
  /** In the coin of the benefits. */
  reward?: DecimalValue
  isDone: boolean
  /** What is missing, with its coin; empty while that isn't told. */
  left: string
}

type Progress = Partial<NewcomerProgress>

/** The step whose turn it is; none once all are done. */
export function currentStep({ rechargeBonus, spotBonus, swapBonus }: Progress): 1 | 2 | 3 | undefined {
  const open = [rechargeBonus, spotBonus, swapBonus].findIndex((bonus) => !Number(bonus))
  return open < 0 ? undefined : ((open + 1) as 1 | 2 | 3)
}

/** What a new member does for his rewards: open steps first, each kind in its order. */
export function stepsOf(benefits: Partial<NewcomerBenefits>, progress: Progress, isMember: boolean): Step[] {
  const leftOf = (text?: string) => (isMember && text) || ''
  const { rechargeBonus, spotBonus, swapBonus } = progress
  const steps: Step[] = [
    {
      name: 'recharge',
      number: 1,
      title: 'activity.rechargeStepTitle',
      info: 'activity.rechargeStepInfo',
      reward: benefits.rechargeBonus,
      isDone: Number(rechargeBonus) > 0,
      left: leftOf(progress.rechargeProgress),
    },
    {
      name: 'spot',
      number: 2,
      title: 'activity.spotStepTitle',
      info: 'activity.spotStepInfo',
      reward: benefits.spotTradeBonus,
      isDone: Number(spotBonus) > 0,
      left: leftOf(progress.spotProgress),
    },
    {
      name: 'futures',
      number: 3,
      title: 'activity.futuresStepTitle',
      info: 'activity.futuresStepInfo',
      reward: benefits.swapTradeBonus,
      isDone: Number(swapBonus) > 0,
      left: leftOf(progress.swapProgress),
    },
  ]
  const earned = [rechargeBonus, spotBonus, swapBonus].map((bonus) => Number(bonus) || 0)
  return steps.toSorted((a, b) => (earned[a.number - 1] ?? 0) - (earned[b.number - 1] ?? 0))
}
