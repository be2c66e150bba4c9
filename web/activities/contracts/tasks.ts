/*
 * Turns the flat offer and progress records into a list of tasks of one kind, then decides which
 * tag and action a task gets. The list is built anew from the arguments, and no state is kept. The
 * two display functions need just the kind and flags of a task plus the status of the activity, so
 * they can be called in either order. Both return undefined when there is nothing to show.
 */
import type { BoxColour, BoxPrize, ContractTasks, ContractTasksProgress } from '@common/records/rewards'
import type { DecimalValue } from '@common/records/wallets'
import type { WebTextKey } from '@common/texts/web'

export interface ContractTask {
  kind: 'Deposit' | 'Trade'
  order: 1 | 2 | 3
  /** The ID of the task on the exchange. */
  type: number
  /** In USDT, like `reward` and `doneAmount`. */
  target: DecimalValue
  reward: DecimalValue
  /**
   * The total for the whole kind, so tasks of one kind share the same number.
   */
  doneAmount: number
  isReached: boolean
  isOpened: boolean
  box: BoxColour
  prizes: BoxPrize[]
}

const ordinals = ['first', 'second', 'third'] as const
/**
 * Task IDs are consecutive within a kind: deposits have 17 to 19, trades 20 to 22.
 */
const firstTaskType = { Deposit: 17, Trade: 20 }

export function contractTasks(
  kind: ContractTask['kind'],
  offered: Partial<ContractTasks>,
  progress: Partial<ContractTasksProgress>,
): ContractTask[] {
  // A missing or unreadable amount becomes NaN, which would fail each comparison, so it counts as
  // 0.
  const doneAmount = Number(kind === 'Deposit' ? progress.depositAmount : progress.tradeAmount) || 0
  // The sort at the end is stable, so tasks with the same isReached stay in the order first,
  // second, third.
  return ordinals
    .flatMap((ordinal, index): ContractTask[] => {
      // Skipping here rather than filtering first keeps the index: a third trade task offered
      // alone still gets order 3 and type 22.
      if (!offered[`${ordinal}${kind}TaskStatus`]) return []
      const target = offered[`${ordinal}${kind}Amount`] ?? 0
      return [
        {
          kind,
          order: (index + 1) as 1 | 2 | 3,
          type: firstTaskType[kind] + index,
          target,
          reward: offered[`${ordinal}${kind}PrizeAmount`] ?? 0,
          doneAmount,
          isReached: doneAmount >= Number(target),
          isOpened: Boolean(offered[`${ordinal}${kind}BlindBoxOpenFlag`]),
          box: (kind === 'Trade' && offered[`${ordinal}TradeBlindBoxType`]) || 1,
          prizes: offered[`${ordinal}${kind}PrizeList`] ?? [],
        },
      ]
    })
    .toSorted((a, b) => Number(a.isReached) - Number(b.isReached))
}

type ActivityStatus = Pick<Partial<ContractTasksProgress>, 'activityStatus' | 'validStatus'>

export function taskTag(
  { kind, isReached, isOpened }: Pick<ContractTask, 'kind' | 'isReached' | 'isOpened'>,
  { activityStatus, validStatus }: ActivityStatus,
): { text: WebTextKey; kind: 'open' | 'done' | 'over' } | undefined {
  const waitingTag = { text: 'dailingqu', kind: 'open' } as const
  // For trades validStatus has no effect on the tag.
  const isInvalid = kind === 'Deposit' && !validStatus
  if (activityStatus === 1) {
    // Tested before isReached, so an invalid deposit is marked even when its target is reached.
    if (isInvalid) return { text: 'activity.invalid', kind: 'over' }
    if (!isReached) return undefined
    return kind === 'Trade' && isOpened ? { text: 'activity.done', kind: 'done' } : waitingTag
  }
  if (activityStatus !== 2) return undefined
  if (isReached && !isOpened) return isInvalid ? { ...waitingTag, kind: 'over' } : waitingTag
  return { text: 'yijieshu', kind: 'over' }
}

/** Without a `type`, the text is a notice on a disabled button. */
export function taskAction(
  { kind, isReached, isOpened }: Pick<ContractTask, 'kind' | 'isReached' | 'isOpened'>,
  { activityStatus, validStatus }: ActivityStatus,
): { text: WebTextKey; type?: 'transfer' | 'trade' | 'open' } | undefined {
  const open = { text: 'activity.open-right-now', type: 'open' } as const
  // Once the activity has ended, a reached task with an unopened box is all that can still be
  // acted on.
  if (activityStatus === 2) return isReached && !isOpened ? open : undefined
  // The trade branch comes before the check of status 1 and validStatus, so neither limits it.
  if (kind === 'Trade') {
    if (!isReached) return { text: 'goTrade', type: 'trade' }
    return isOpened ? { text: 'activity.gotAward' } : open
  }
  if (activityStatus !== 1 || !validStatus) return undefined
  return isReached
    ? { text: 'activity.get-after-activity-end' }
    : { text: 'activity.transfer', type: 'transfer' }
}
