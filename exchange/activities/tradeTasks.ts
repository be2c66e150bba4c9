/*
 * Adds up each member's spot and futures turnover and gives an award when a total crosses a
 * threshold. `count` takes one action, compares the total before and after it, and gives what lies
 * between; the two endpoints read the same tables and totals. Only a crossing pays, so no list of
 * paid awards is kept. The totals live in memory and have to be fetched through `totalsOf`, which
 * also starts a new day.
 */
import { tasks } from '@common/backend/rewards'
import type { BoxColour } from '@common/records/rewards'
import type { Decimal } from 'decimal.js'
import { midnightAfter } from '../core/clock'
import type { ExchangeContext } from '../core/context'
import { translations } from '../core/wording'
import { zero, toWireAmount } from '../money/amounts'
import { couponFor } from '../money/coupons'
import type { Awards } from './awards'
import { addAction } from './actions'
import type { Action } from './actions'

/** In USDT: the required turnover, and the trial coupon for it. */
const firstTradeTasks = {
  spotTrade: {
    amount: 100,
    prize: 10,
    name: translations(
      'First spot trade',
      '首笔现货交易',
      '首筆現貨交易',
      '初めての現物取引',
      '첫 현물 거래',
      'Giao dịch giao ngay đầu tiên',
    ),
  },
  contractTrade: {
    amount: 1_000,
    prize: 50,
    name: translations(
      'First futures trade',
      '首笔合约交易',
      '首筆合約交易',
      '初めての先物取引',
      '첫 선물 거래',
      'Giao dịch hợp đồng đầu tiên',
    ),
  },
}
const trialDays = 14

/** Daily turnover in USDT. */
const levels: readonly { amount: number; box: BoxColour }[] = [
  { amount: 100, box: 1 },
  { amount: 500, box: 2 },
  { amount: 1_000, box: 3 },
  { amount: 5_000, box: 4 },
  { amount: 10_000, box: 5 },
]
const daily = translations(
  'Daily spot challenge',
  '每日现货交易挑战',
  '每日現貨交易挑戰',
  'デイリー現物チャレンジ',
  '일일 현물 챌린지',
  'Thử thách giao ngay hằng ngày',
)

/**
 * `spotTrade` and `contractTrade` keep growing, while `today` and `until` are replaced together
 * when the day ends.
 */
interface TaskTotals {
  spotTrade: Decimal
  contractTrade: Decimal
  today: Decimal
  /** The end of the day that `today` counts. */
  until: number
}

export function serveTradeTasks(context: ExchangeContext, awards: Awards) {
  const { clock } = context
  const totalsByMember = new Map<number, TaskTotals>()

  // No timer resets `today`, so reading the map directly could give yesterday's turnover. A member
  // without totals gets zeros, which are stored even if the call only reads.
  function totalsOf(member: number): TaskTotals {
    const stored = totalsByMember.get(member)
    const today = { today: zero, until: midnightAfter(clock.now()) }
    const tally = stored ?? { spotTrade: zero, contractTrade: zero, ...today }
    // At `until` itself the new day has begun. The stored object is changed in place, so the two
    // lasting totals survive.
    if (tally.until <= clock.now()) Object.assign(tally, today)
    totalsByMember.set(member, tally)
    return tally
  }

  context.answer(tasks.trades, () => ({
    coinUnit: 'USDT',
    firstSpotTradeAmount: firstTradeTasks.spotTrade.amount,
    firstSpotTradePrizeAmount: firstTradeTasks.spotTrade.prize,
    firstContractTradeAmount: firstTradeTasks.contractTrade.amount,
    firstContractTradePrizeAmount: firstTradeTasks.contractTrade.prize,
    dailySpotTradeChallenges: levels.map(({ amount, box }) => ({
      tradeAmount: amount,
      blindBoxType: box,
      coinUnit: 'USDT',
    })),
  }))
  context.answerMember(tasks.tradesProgress, ({ member: { user } }) => {
    const { spotTrade, contractTrade, today } = totalsOf(user.id)
    return {
      firstSpotTradeFinishStatus: spotTrade.greaterThanOrEqualTo(firstTradeTasks.spotTrade.amount),
      firstContractTradeFinishStatus: contractTrade.greaterThanOrEqualTo(
        firstTradeTasks.contractTrade.amount,
      ),
      todaySpotTradeAmount: toWireAmount(today),
    }
  })

  return {
    count(action: Action): void {
      const { member, kind } = action
      if (kind !== 'spotTrade' && kind !== 'contractTrade') return
      const tally = totalsOf(member)
      // Taken before the new totals are stored, because `reaches` needs both values.
      const { [kind]: before, today } = tally
      // True just for the step from below the amount to it or beyond: 60 to 100 reaches 100, but
      // 100 to 150 doesn't.
      const reaches = (amount: number, from: Decimal, to: Decimal) =>
        from.lessThan(amount) && to.greaterThanOrEqualTo(amount)

      const { amount, prize, name } = firstTradeTasks[kind]
      tally[kind] = addAction(before, action, [amount])
      if (reaches(amount, before, tally[kind]))
        awards.give(
          member,
          { name, bill: 'taskReward' },
          { coupon: couponFor.trial, days: trialDays, amount: prize },
        )
      // Futures turnover has its own first task but doesn't count towards the daily spot
      // challenge.
      if (kind === 'contractTrade') return
      tally.today = addAction(
        today,
        action,
        levels.map((level) => level.amount),
      )
      // One action can pass several levels and earns a box for each: `today` going from 0 to 1,200
      // gives boxes 1, 2 and 3.
      for (const level of levels)
        if (reaches(level.amount, today, tally.today))
          awards.give(member, { name: daily, bill: 'taskReward' }, { box: level.box })
    },
  }
}
