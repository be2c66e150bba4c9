import { tasks } from '@common/backend/rewards'
import { wallets } from '@common/backend/wallets'
import type { BoxColour, ContractTasks } from '@common/records/rewards'
import type { Decimal } from 'decimal.js'
import { day } from '../frame/clock'
import type { Frame } from '../frame/frame'
import { inAll } from '../frame/wording'
import { nothing, onWire } from '../money/amounts'
import { couponFor } from '../money/coupons'
import type { Journal } from '../money/journal'
import { contractFree } from '../money/purses'
import type { Awards } from './awards'
import { notYet } from './boxes'
import { addDeed } from './deeds'
import type { Deed } from './deeds'
import { contentRecord } from './prizes'
import type { Content } from './prizes'

/** It had begun before the exchange was started, and goes on for two weeks. */
const [beganBefore, length] = [3 * day, 17 * day]

interface Task {
  /** By which the app names it. */
  readonly type: number
  readonly deed: 'toContracts' | 'contractTrade'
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

const list: readonly Task[] = [
  { type: 17, deed: 'toContracts', name: 'firstDeposit', amount: 200, box: 1, contents: [coins(2), fees(3)] },
  {
    type: 18,
    deed: 'toContracts',
    name: 'secondDeposit',
    amount: 1_000,
    box: 2,
    contents: [coins(8), fees(12)],
  },
  {
    type: 19,
    deed: 'toContracts',
    name: 'thirdDeposit',
    amount: 5_000,
    box: 3,
    contents: [coins(30), trial(50)],
  },
  {
    type: 20,
    deed: 'contractTrade',
    name: 'firstTrade',
    amount: 10_000,
    box: 1,
    contents: [coins(3), fees(7)],
  },
  {
    type: 21,
    deed: 'contractTrade',
    name: 'secondTrade',
    amount: 100_000,
    box: 3,
    contents: [coins(20), fees(30)],
  },
  {
    type: 22,
    deed: 'contractTrade',
    name: 'thirdTrade',
    amount: 1_000_000,
    box: 5,
    contents: [coins(150), trial(300)],
  },
]

const tradeTargets = list.flatMap(({ deed, amount }) => (deed === 'contractTrade' ? amount : []))

/** Coins, and the face value of coupons. */
const worthOf = ({ contents }: Task) => contents.reduce((sum, { amount = 0 }) => sum.plus(amount), nothing)
const sum = (its: readonly Task[]) => its.reduce((total, task) => total.plus(worthOf(task)), nothing)

const occasion = {
  name: inAll(
    'Futures festival',
    '合约福利活动',
    '合約福利活動',
    '先物フェスティバル',
    '선물 페스티벌',
    'Lễ hội hợp đồng',
  ),
  bill: 'mysteryBox',
} as const

interface Tally {
  toContracts: Decimal
  /** What has left the contract account without making that void: it counts no second time. */
  takenOut: Decimal
  contractTrade: Decimal
  /** The member has taken out what was to stay until the end. */
  isVoid: boolean
  opened: Set<Task>
}

/** For a while, members win boxes by what they bring to the contract account and by what they trade there. */
export function contractTasksArea(context: Frame, ledger: Journal, awards: Awards) {
  const { clock } = context
  const began = clock.now() - beganBefore
  let ends = began + length
  const runs = () => clock.now() >= began && clock.now() < ends
  const tallies = new Map<number, Tally>()

  function tallyOf(member: number): Tally {
    const tally = tallies.get(member) ?? {
      toContracts: nothing,
      takenOut: nothing,
      contractTrade: nothing,
      isVoid: false,
      opened: new Set<Task>(),
    }
    tallies.set(member, tally)
    return tally
  }

  /** What a member has in the contract account, his positions' margins included. */
  const owned = (member: number) =>
    ledger
      .balance(contractFree(member), 'USDT')
      .plus(ledger.total(member, 'margin', 'USDT'))
      .plus(ledger.total(member, 'orderMargin', 'USDT'))

  const status = () => (runs() ? 1 : 2)

  /** Boxes of deposits stay shut until the end, for until then the money can leave again. */
  function canOpen(task: Task, tally: Tally): boolean {
    const isReached = tally[task.deed].greaterThanOrEqualTo(task.amount)
    return isReached && (task.deed === 'contractTrade' || (!tally.isVoid && !runs()))
  }

  context.answer(tasks.contracts, ({ member, language }) => {
    const tally = member && tallyOf(member.user.id)
    const record: ContractTasks = {
      contractWelfarePrizeAmount: onWire(sum(list)),
      activityStatus: status(),
      tradeAmount: onWire(tally?.contractTrade ?? nothing),
    }
    for (const task of list) {
      const { name, amount, box, contents } = task
      Object.assign(record, {
        [`${name}TaskStatus`]: true,
        [`${name}Amount`]: amount,
        [`${name}PrizeAmount`]: onWire(worthOf(task)),
        [`${name}BlindBoxOpenFlag`]: tally?.opened.has(task) ?? false,
        [`${name}PrizeList`]: contents.map((content) => contentRecord(content, language)),
        [`${name}BlindBoxType`]: box,
        [`${name}Tips`]: tally?.opened.has(task) ?? false,
      })
    }
    return record
  })

  context.answer(tasks.contractsProgress, ({ member }) => {
    const tally = member && tallyOf(member.user.id)
    return {
      receiveContractWelfarePrizeAmount: onWire(sum([...(tally?.opened ?? [])])),
      coinUnit: 'USDT',
      depositAmount: onWire(tally?.toContracts ?? nothing),
      tradeAmount: onWire(tally?.contractTrade ?? nothing),
      validStatus: !tally?.isVoid,
      activityStatus: status(),
    }
  })

  context.answerMember(tasks.openContractBox, ({ fields, member: { user } }) => {
    const task = list.find(({ type }) => String(type) === fields.taskType)
    const tally = tallyOf(user.id)
    if (!task || !canOpen(task, tally)) return notYet
    // A member who asks again hasn't heard the first answer.
    if (tally.opened.has(task)) return undefined
    tally.opened.add(task)
    for (const content of task.contents) awards.give(user.id, occasion, content)
    return undefined
  })

  /** A transfer that would make his deposits void is worth a question. */
  context.answerMember(wallets.activityTransferTips, ({ member: { user } }) => {
    const { isVoid, toContracts } = tallyOf(user.id)
    const more = owned(user.id).minus(toContracts)
    return {
      validStatus: !isVoid && !toContracts.isZero(),
      activityStatus: runs() ? 1 : 0,
      profitAmount: onWire(more.isNegative() ? nothing : more),
    }
  })

  return {
    count(deed: Deed): void {
      const { member, kind, worth } = deed
      if (!runs()) return
      const tally = tallyOf(member)
      if (kind === 'contractTrade') tally.contractTrade = addDeed(tally.contractTrade, deed, tradeTargets)
      if (kind === 'toContracts') {
        const cameBack = worth.lessThan(tally.takenOut) ? worth : tally.takenOut
        tally.takenOut = tally.takenOut.minus(cameBack)
        tally.toContracts = tally.toContracts.plus(worth).minus(cameBack)
      }
      if (kind === 'fromContracts') {
        tally.takenOut = tally.takenOut.plus(worth)
        if (owned(member).lessThan(tally.toContracts)) tally.isVoid = true
      }
    },
    endNow: () => void (ends = Math.min(ends, clock.now())),
  }
}
