import { tasks } from '@common/backend/rewards'
import type { BoxColour } from '@common/records/rewards'
import type { Decimal } from 'decimal.js'
import { midnightAfter } from '../frame/clock'
import type { Frame } from '../frame/frame'
import { inAll } from '../frame/wording'
import { nothing, onWire } from '../money/amounts'
import { couponFor } from '../money/coupons'
import type { Awards } from './awards'
import { addDeed } from './deeds'
import type { Deed } from './deeds'

/** In USDT: so much has to be traded once, and a trial coupon of so much comes for it. */
const firsts = {
  spotTrade: {
    amount: 100,
    prize: 10,
    name: inAll(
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
    name: inAll(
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

/** So much in a day brings a box, each a better one. */
const levels: readonly { amount: number; box: BoxColour }[] = [
  { amount: 100, box: 1 },
  { amount: 500, box: 2 },
  { amount: 1_000, box: 3 },
  { amount: 5_000, box: 4 },
  { amount: 10_000, box: 5 },
]
const daily = inAll(
  'Daily spot challenge',
  '每日现货交易挑战',
  '每日現貨交易挑戰',
  'デイリー現物チャレンジ',
  '일일 현물 챌린지',
  'Thử thách giao ngay hằng ngày',
)

interface Tally {
  spotTrade: Decimal
  contractTrade: Decimal
  today: Decimal
  /** When that day is over. */
  until: number
}

/** Rewards for the first trades, and every day for those on the spot market. */
export function tradeTasksArea(context: Frame, awards: Awards) {
  const { clock } = context
  const tallies = new Map<number, Tally>()

  function tallyOf(member: number): Tally {
    const known = tallies.get(member)
    const today = { today: nothing, until: midnightAfter(clock.now()) }
    const tally = known ?? { spotTrade: nothing, contractTrade: nothing, ...today }
    if (tally.until <= clock.now()) Object.assign(tally, today)
    tallies.set(member, tally)
    return tally
  }

  context.answer(tasks.trades, () => ({
    coinUnit: 'USDT',
    firstSpotTradeAmount: firsts.spotTrade.amount,
    firstSpotTradePrizeAmount: firsts.spotTrade.prize,
    firstContractTradeAmount: firsts.contractTrade.amount,
    firstContractTradePrizeAmount: firsts.contractTrade.prize,
    dailySpotTradeChallenges: levels.map(({ amount, box }) => ({
      tradeAmount: amount,
      blindBoxType: box,
      coinUnit: 'USDT',
    })),
  }))
  context.answerMember(tasks.tradesProgress, ({ member: { user } }) => {
    const { spotTrade, contractTrade, today } = tallyOf(user.id)
    return {
      firstSpotTradeFinishStatus: spotTrade.greaterThanOrEqualTo(firsts.spotTrade.amount),
      firstContractTradeFinishStatus: contractTrade.greaterThanOrEqualTo(firsts.contractTrade.amount),
      todaySpotTradeAmount: onWire(today),
    }
  })

  return {
    count(deed: Deed): void {
      const { member, kind } = deed
      if (kind !== 'spotTrade' && kind !== 'contractTrade') return
      const tally = tallyOf(member)
      const { [kind]: before, today } = tally
      /** A target is reached once: by the trade that gets past it. */
      const reaches = (amount: number, from: Decimal, to: Decimal) =>
        from.lessThan(amount) && to.greaterThanOrEqualTo(amount)

      const { amount, prize, name } = firsts[kind]
      tally[kind] = addDeed(before, deed, [amount])
      if (reaches(amount, before, tally[kind]))
        awards.give(
          member,
          { name, bill: 'taskReward' },
          { coupon: couponFor.trial, days: trialDays, amount: prize },
        )
      if (kind === 'contractTrade') return
      tally.today = addDeed(
        today,
        deed,
        levels.map((level) => level.amount),
      )
      for (const level of levels)
        if (reaches(level.amount, today, tally.today))
          awards.give(member, { name: daily, bill: 'taskReward' }, { box: level.box })
    },
  }
}
