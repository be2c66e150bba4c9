/*
 * Derives the three newcomer steps from the benefits on offer and the bonuses already received. A
 * step counts as done once its bonus is above zero; no separate flag is read. One function finds
 * the next step in the fixed order, the other builds the list with finished steps last. Both are
 * pure and accept incomplete records.
 */
import type { NewcomerBenefits, NewcomerProgress } from '@common/records/rewards'
import type { DecimalValue } from '@common/records/wallets'
import type { WebTextKey } from '@common/texts/web'

export interface Step {
  name: 'recharge' | 'spot' | 'futures'
  /**
   * The fixed position from 1, which stays the same when the list is sorted.
   */
  number: 1 | 2 | 3
  title: WebTextKey
  info: WebTextKey
  /** In the coin of the benefits. */
  reward?: DecimalValue
  isDone: boolean
  /** The amount that is still needed, with its coin. Empty for guests. */
  remaining: string
}

type Progress = Partial<NewcomerProgress>

export function currentStep({ rechargeBonus, spotBonus, swapBonus }: Progress): 1 | 2 | 3 | undefined {
  // A missing, zero or unreadable bonus counts as not received. With 30, nothing and 20 the index
  // is 1, so step 2 is next.
  const index = [rechargeBonus, spotBonus, swapBonus].findIndex((bonus) => !Number(bonus))
  return index < 0 ? undefined : ((index + 1) as 1 | 2 | 3)
}

export function newcomerSteps(
  benefits: Partial<NewcomerBenefits>,
  progress: Progress,
  isMember: boolean,
): Step[] {
  const remainingText = (text?: string) => (isMember && text) || ''
  const { rechargeBonus, spotBonus, swapBonus } = progress
  const steps: Step[] = [
    {
      name: 'recharge',
      number: 1,
      title: 'activity.rechargeStepTitle',
      info: 'activity.rechargeStepInfo',
      reward: benefits.rechargeBonus,
      isDone: Number(rechargeBonus) > 0,
      remaining: remainingText(progress.rechargeProgress),
    },
    {
      name: 'spot',
      number: 2,
      title: 'activity.spotStepTitle',
      info: 'activity.spotStepInfo',
      reward: benefits.spotTradeBonus,
      isDone: Number(spotBonus) > 0,
      remaining: remainingText(progress.spotProgress),
    },
    {
      name: 'futures',
      number: 3,
      title: 'activity.futuresStepTitle',
      info: 'activity.futuresStepInfo',
      reward: benefits.swapTradeBonus,
      isDone: Number(swapBonus) > 0,
      remaining: remainingText(progress.swapProgress),
    },
  ]
  // Indexed by step number minus one, so these entries must stay in the order of the numbers
  // above.
  const earned = [rechargeBonus, spotBonus, swapBonus].map((bonus) => Number(bonus) || 0)
  // Sorts by the amount received, not just by done or not: bonuses of 30, 20 and 0 give futures,
  // spot, recharge. Equal amounts keep the step order.
  return steps.toSorted((a, b) => (earned[a.number - 1] ?? 0) - (earned[b.number - 1] ?? 0))
}
