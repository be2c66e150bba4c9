/*
 * Places a day's turnover among the reward levels, for the box that is earned and the bar that
 * shows the progress. The searches rely on levels sorted by rising amount.
 */
import type { BoxColour, TradeTasks } from '@common/records/rewards'

type Levels = Readonly<TradeTasks['dailySpotTradeChallenges']>

/** The filled part of the bar when a level has just been reached. */
const levelPercents = [9, 29, 48, 73, 100]

export function findLevels(turnover: number, levels: Levels) {
  return {
    reached: levels.findLast(({ tradeAmount }) => Number(tradeAmount) <= turnover),
    next: levels.find(({ tradeAmount }) => Number(tradeAmount) > turnover),
  }
}

export const bestBoxOf = (turnover: number, levels: Levels): BoxColour | 0 =>
  findLevels(turnover, levels).reached?.blindBoxType ?? 0

export function barPercent(turnover: number, levels: Levels): number {
  const amounts = levels.map(({ tradeAmount }) => Number(tradeAmount))
  // Is -1 below the first level, which makes the step run from 0 to the first amount.
  const index = amounts.findLastIndex((amount) => amount <= turnover)
  const levelPercent = levelPercents[index] ?? 0
  const [from, to] = [amounts[index] ?? 0, amounts[index + 1]]
  if (to === undefined || turnover === from) return levelPercent
  const stepPercent = index < 0 ? 4.7 : 25
  // For 300 between 100 and 500: 9 + 200 / 400 × 25 = 21.5.
  return levelPercent + ((turnover - from) / (to - from)) * stepPercent
}
