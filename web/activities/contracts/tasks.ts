import type { BoxColour, BoxPrize, ContractTasks, ContractTasksProgress } from '@common/records/rewards'
import type { DecimalValue } from '@common/records/wallets'
import type { WebTextKey } from '@common/texts/web'

export interface ContractTask {
  kind: 'Deposit' | 'Trade'
  order: 1 | 2 | 3
  /** By which the exchange knows it. */
  type: number
  /** In USDT, like the two below. */
  target: DecimalValue
  reward: DecimalValue
  done: number
  isReached: boolean
  isOpened: boolean
  box: BoxColour
  prizes: BoxPrize[]
}

const names = ['first', 'second', 'third'] as const
const firstType = { Deposit: 17, Trade: 20 }

/** The tasks of a kind that are on offer: those that are open first. */
export function tasksOf(
  kind: ContractTask['kind'],
  offered: Partial<ContractTasks>,
  progress: Partial<ContractTasksProgress>,
): ContractTask[] {
  const done = Number(kind === 'Deposit' ? progress.depositAmount : progress.tradeAmount) || 0
  return names
    .flatMap((name, place): ContractTask[] => {
      if (!offered[`${name}${kind}TaskStatus`]) return []
      const target = offered[`${name}${kind}Amount`] ?? 0
      return [
        {
          kind,
          order: (place + 1) as 1 | 2 | 3,
          type: firstType[kind] + place,
          target,
          reward: offered[`${name}${kind}PrizeAmount`] ?? 0,
          done,
          isReached: done >= Number(target),
          isOpened: Boolean(offered[`${name}${kind}BlindBoxOpenFlag`]),
          box: (kind === 'Trade' && offered[`${name}TradeBlindBoxType`]) || 1,
          prizes: offered[`${name}${kind}PrizeList`] ?? [],
        },
      ]
    })
    .toSorted((a, b) => Number(a.isReached) - Number(b.isReached))
}

type Standing = Pick<Partial<ContractTasksProgress>, 'activityStatus' | 'validStatus'>

/** How a task stands, in two words. */
export function tagOf(
  { kind, isReached, isOpened }: Pick<ContractTask, 'kind' | 'isReached' | 'isOpened'>,
  { activityStatus, validStatus }: Standing,
): { text: WebTextKey; kind: 'open' | 'done' | 'over' } | undefined {
  const waits = { text: 'dailingqu', kind: 'open' } as const
  const isVoid = kind === 'Deposit' && !validStatus
  if (activityStatus === 1) {
    if (isVoid) return { text: 'activity.invalid', kind: 'over' }
    if (!isReached) return undefined
    return kind === 'Trade' && isOpened ? { text: 'activity.done', kind: 'done' } : waits
  }
  if (activityStatus !== 2) return undefined
  if (isReached && !isOpened) return isVoid ? { ...waits, kind: 'over' } : waits
  return { text: 'yijieshu', kind: 'over' }
}

/** What can be done for a task, or with its box. Without `does` there is only something to say. */
export function actionOf(
  { kind, isReached, isOpened }: Pick<ContractTask, 'kind' | 'isReached' | 'isOpened'>,
  { activityStatus, validStatus }: Standing,
): { text: WebTextKey; does?: 'transfer' | 'trade' | 'open' } | undefined {
  const open = { text: 'activity.open-right-now', does: 'open' } as const
  if (activityStatus === 2) return isReached && !isOpened ? open : undefined
  if (kind === 'Trade') {
    if (!isReached) return { text: 'goTrade', does: 'trade' }
    return isOpened ? { text: 'activity.gotAward' } : open
  }
  if (activityStatus !== 1 || !validStatus) return undefined
  return isReached
    ? { text: 'activity.get-after-activity-end' }
    : { text: 'activity.transfer', does: 'transfer' }
}
