import type { BoxColour, TradeTasks } from '@common/records/rewards'

type Levels = Readonly<TradeTasks['dailySpotTradeChallenges']>

/** Where the bar stands when a level has just been reached. */
const marks = [9, 29, 48, 73, 100]

/** The last level that a day's turnover has reached, and the first that it hasn't. */
export function levelsAt(turnover: number, levels: Levels) {
  return {
    reached: levels.findLast(({ tradeAmount }) => Number(tradeAmount) <= turnover),
    next: levels.find(({ tradeAmount }) => Number(tradeAmount) > turnover),
  }
}

/** The best box of the day so far; 0 for none. */
export const boxAt = (turnover: number, levels: Levels): BoxColour | 0 =>
  levelsAt(turnover, levels).reached?.blindBoxType ?? 0

/** How far the bar is filled, in percent: the mark of the last level, and a part of the way to the next one. */
export function percentAt(turnover: number, levels: Levels): number {
  const amounts = levels.map(({ tradeAmount }) => Number(tradeAmount))
  const place = amounts.findLastIndex((amount) => amount <= turnover)
  const base = marks[place] ?? 0
  const [from, to] = [amounts[place] ?? 0, amounts[place + 1]]
  if (to === undefined || turnover === from) return base
  return base + ((turnover - from) / (to - from)) * 100 * (place < 0 ? 0.047 : 0.25)
}
