/*
 * Runs a futures activity with six tasks, three for moving money to the contract account and three
 * for trading there. `count` adds each action to the member's totals while the activity runs, and
 * the request handlers compare these totals with the task list to report progress, warn before a
 * withdrawal and open boxes. An opened box passes its contents to the awards. Totals and the end
 * time live in the memory of one serveContractTasks call.
 */
import { tasks } from '@common/backend/rewards'
import { wallets } from '@common/backend/wallets'
import type { BoxColour, ContractTasks } from '@common/records/rewards'
import type { Decimal } from 'decimal.js'
import { day } from '../core/clock'
import type { ExchangeContext } from '../core/context'
import { translations } from '../core/wording'
import { zero, toWireAmount } from '../money/amounts'
import { couponFor } from '../money/coupons'
import type { Ledger } from '../money/journal'
import { contractFree } from '../money/ledgerAccounts'
import type { Awards } from './awards'
import { notOpenYet } from './boxes'
import { addAction } from './actions'
import type { Action } from './actions'
import { contentRecord } from './prizes'
import type { Content } from './prizes'

/**
 * The activity has already run for three days when it is set up, so 14 days remain.
 */
const [startedAgoMs, durationMs] = [3 * day, 17 * day]

interface Task {
  /** The app's number for it. */
  readonly type: number
  /**
   * Also the key of the total in TaskTotals that canOpen compares with `amount`.
   */
  readonly action: 'toContracts' | 'contractTrade'
  /**
   * Becomes the start of the field names in the answer, as in firstDepositTaskStatus, so renaming
   * one changes what the app receives.
   */
  readonly name:
    'firstDeposit' | 'secondDeposit' | 'thirdDeposit' | 'firstTrade' | 'secondTrade' | 'thirdTrade'
  /** In USDT. */
  readonly amount: number
  readonly box: BoxColour
  readonly contents: readonly Content[]
}

const coins = (amount: number): Content => ({ coin: 'USDT', amount })
const trial = (amount: number): Content => ({ coupon: couponFor.trial, days: 14, amount })
const fees = (amount: number): Content => ({ coupon: couponFor.contractFees, days: 30, amount })

const taskList: readonly Task[] = [
  {
    type: 17,
    action: 'toContracts',
    name: 'firstDeposit',
    amount: 200,
    box: 1,
    contents: [coins(2), fees(3)],
  },
  {
    type: 18,
    action: 'toContracts',
    name: 'secondDeposit',
    amount: 1_000,
    box: 2,
    contents: [coins(8), fees(12)],
  },
  {
    type: 19,
    action: 'toContracts',
    name: 'thirdDeposit',
    amount: 5_000,
    box: 3,
    contents: [coins(30), trial(50)],
  },
  {
    type: 20,
    action: 'contractTrade',
    name: 'firstTrade',
    amount: 10_000,
    box: 1,
    contents: [coins(3), fees(7)],
  },
  {
    type: 21,
    action: 'contractTrade',
    name: 'secondTrade',
    amount: 100_000,
    box: 3,
    contents: [coins(20), fees(30)],
  },
  {
    type: 22,
    action: 'contractTrade',
    name: 'thirdTrade',
    amount: 1_000_000,
    box: 5,
    contents: [coins(150), trial(300)],
  },
]

/**
 * Leaves 10,000, 100,000 and 1,000,000, the sums that addAction may round up to.
 */
const tradeTargets = taskList.flatMap(({ action, amount }) => (action === 'contractTrade' ? amount : []))

/**
 * Coupons count at their face value like coins: 8 and 12 make 20 for the second deposit. All six
 * tasks together come to 615.
 */
const worthOf = ({ contents }: Task) => contents.reduce((sum, { amount = 0 }) => sum.plus(amount), zero)
const sum = (tasks: readonly Task[]) => tasks.reduce((total, task) => total.plus(worthOf(task)), zero)

const awardReason = {
  name: translations(
    'Futures festival',
    '合约福利活动',
    '合約福利活動',
    '先物フェスティバル',
    '선물 페스티벌',
    'Lễ hội hợp đồng',
  ),
  bill: 'mysteryBox',
} as const

interface TaskTotals {
  toContracts: Decimal
  /** What has left the contract account without voiding the deposits. It doesn't count when it returns. */
  takenOut: Decimal
  contractTrade: Decimal
  /** The member has withdrawn money that had to stay until the end. */
  isVoid: boolean
  opened: Set<Task>
}

export function serveContractTasks(context: ExchangeContext, ledger: Ledger, awards: Awards) {
  const { clock } = context
  const began = clock.now() - startedAgoMs
  let ends = began + durationMs
  // The end itself is excluded, so the activity is over in the same instant that `endNow` sets it.
  const isRunning = () => clock.now() >= began && clock.now() < ends
  const totalsByMember = new Map<number, TaskTotals>()

  function totalsOf(member: number): TaskTotals {
    const tally = totalsByMember.get(member) ?? {
      toContracts: zero,
      takenOut: zero,
      contractTrade: zero,
      isVoid: false,
      opened: new Set<Task>(),
    }
    totalsByMember.set(member, tally)
    return tally
  }

  // Margin of positions and orders is included, so money tied up in trading doesn't look
  // withdrawn.
  const owned = (member: number) =>
    ledger
      .balance(contractFree(member), 'USDT')
      .plus(ledger.total(member, 'margin', 'USDT'))
      .plus(ledger.total(member, 'orderMargin', 'USDT'))

  const status = () => (isRunning() ? 1 : 2)

  /** Deposits can be withdrawn until the end, so their boxes open only then. */
  function canOpen(task: Task, tally: TaskTotals): boolean {
    // Totals are compared on their own, not used up: a deposit of 1,000 reaches both the 200 and
    // the 1,000 task.
    const isReached = tally[task.action].greaterThanOrEqualTo(task.amount)
    return isReached && (task.action === 'contractTrade' || (!tally.isVoid && !isRunning()))
  }

  context.answer(tasks.contracts, ({ member, language }) => {
    // Without a login there are no totals, and the answer shows zeros and closed boxes.
    const tally = member && totalsOf(member.user.id)
    const record: ContractTasks = {
      contractWelfarePrizeAmount: toWireAmount(sum(taskList)),
      activityStatus: status(),
      tradeAmount: toWireAmount(tally?.contractTrade ?? zero),
    }
    for (const task of taskList) {
      const { name, amount, box, contents } = task
      Object.assign(record, {
        [`${name}TaskStatus`]: true,
        [`${name}Amount`]: amount,
        [`${name}PrizeAmount`]: toWireAmount(worthOf(task)),
        [`${name}BlindBoxOpenFlag`]: tally?.opened.has(task) ?? false,
        [`${name}PrizeList`]: contents.map((content) => contentRecord(content, language)),
        [`${name}BlindBoxType`]: box,
        [`${name}Tips`]: tally?.opened.has(task) ?? false,
      })
    }
    return record
  })

  context.answer(tasks.contractsProgress, ({ member }) => {
    const tally = member && totalsOf(member.user.id)
    return {
      receiveContractWelfarePrizeAmount: toWireAmount(sum([...(tally?.opened ?? [])])),
      coinUnit: 'USDT',
      depositAmount: toWireAmount(tally?.toContracts ?? zero),
      tradeAmount: toWireAmount(tally?.contractTrade ?? zero),
      validStatus: !tally?.isVoid,
      activityStatus: status(),
    }
  })

  context.answerMember(tasks.openContractBox, ({ fields, member: { user } }) => {
    const task = taskList.find(({ type }) => String(type) === fields.taskType)
    const tally = totalsOf(user.id)
    if (!task || !canOpen(task, tally)) return notOpenYet
    // A repeated request after a lost response.
    if (tally.opened.has(task)) return undefined
    // Marked before the contents are given, so that a repeated request finds the task opened and
    // pays nothing.
    tally.opened.add(task)
    for (const content of task.contents) awards.give(user.id, awardReason, content)
    return undefined
  })

  /** The app warns before a transfer that would void the deposits. */
  context.answerMember(wallets.activityTransferTips, ({ member: { user } }) => {
    const { isVoid, toContracts } = totalsOf(user.id)
    // What may leave without voiding the deposits: with 1,200 owned and 1,000 counted it is 200.
    // After a loss it could fall below zero, so the answer stops at zero.
    const more = owned(user.id).minus(toContracts)
    return {
      validStatus: !isVoid && !toContracts.isZero(),
      activityStatus: isRunning() ? 1 : 0,
      profitAmount: toWireAmount(more.isNegative() ? zero : more),
    }
  })

  return {
    count(action: Action): void {
      const { member, kind, worth } = action
      if (!isRunning()) return
      const tally = totalsOf(member)
      // With a lot worth 20, a total of 9,990 is raised to 10,000, because less than one lot is
      // missing.
      if (kind === 'contractTrade') tally.contractTrade = addAction(tally.contractTrade, action, tradeTargets)
      if (kind === 'toContracts') {
        // Money that comes back first offsets what was taken out. With 300 taken out, a transfer
        // of 500 adds only 200 to the deposits and leaves nothing to offset.
        const returned = worth.lessThan(tally.takenOut) ? worth : tally.takenOut
        tally.takenOut = tally.takenOut.minus(returned)
        tally.toContracts = tally.toContracts.plus(worth).minus(returned)
      }
      if (kind === 'fromContracts') {
        tally.takenOut = tally.takenOut.plus(worth)
        // The ledger must already show the withdrawal here. A loss alone voids nothing, since the
        // check runs only when money leaves, but a later withdrawal is measured against the
        // reduced balance. Nothing sets isVoid back, so a new deposit doesn't help.
        if (owned(member).lessThan(tally.toContracts)) tally.isVoid = true
      }
    },
    // The minimum keeps a late or repeated call from moving the end back.
    endNow: () => void (ends = Math.min(ends, clock.now())),
  }
}
