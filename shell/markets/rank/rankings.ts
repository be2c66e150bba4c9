import { baseCoinOf } from '@common/records/pairs'
import type { NewCoinItem, RankItem, RankType } from '@common/records/markets'
import type { ShellTexts } from '@common/texts'
import { monotonicNow } from '@common/time/monotonicNow'

type Text = { [Key in keyof ShellTexts]: ShellTexts[Key] extends string ? Key : never }[keyof ShellTexts]

interface Ranking {
  title: Text
  info: Text
  /** The value that the ranking sorts by, unless it is the price or the change. */
  valueName?: Text
}

export const rankings: Record<RankType, Ranking> = {
  HOT: { title: 'hotRank', info: 'hotInfo' },
  UP: { title: 'gainersRank', info: 'gainerInfo' },
  LOW: { title: 'losersRank', info: 'loserInfo' },
  NEW_COIN: { title: 'newRank', info: 'newInfo', valueName: 'onlineTime' },
  HOT_UP: { title: 'trendingRank', info: 'trendingInfo' },
  MARKET_VALUE: { title: 'marketCap', info: 'marketCapInfo', valueName: 'marketVolumn' },
  VOLUME: { title: 'turnoverRank', info: 'turnoverRankInfo', valueName: 'volumeTransaction' },
}

export const rankTypes = Object.keys(rankings) as RankType[]

export interface RankRow extends RankItem {
  hasFinish: boolean
  /** Start of trading by `monotonicNow`, if it is still to come. */
  time?: number
}

const maxRows = 20

/** Upcoming listings, by the exchange's clock. */
export interface UpcomingListings {
  currentTime: number
  newCoinList: readonly NewCoinItem[]
}

/** Creates the rows of a ranking from a response received at `now`. */
export function createRankRows(
  type: RankType,
  items: readonly RankItem[],
  { currentTime, newCoinList }: UpcomingListings = { currentTime: 0, newCoinList: [] },
  now = monotonicNow(),
): RankRow[] {
  const upcoming = newCoinList.filter(({ onlineTime }) => currentTime <= onlineTime)
  return items.slice(0, maxRows).map((item) => {
    const start = upcoming.find(({ unit }) => unit === baseCoinOf(item.symbol))?.onlineTime
    // The exchange sorts by a value that may differ from the turnover.
    const sort = type === 'VOLUME' ? item.volume * item.currentPrice : item.sort
    return start === undefined
      ? { ...item, sort, hasFinish: true }
      : { ...item, sort, hasFinish: false, time: now + start - currentTime }
  })
}

export const sortRows = (rows: readonly RankRow[], asc: boolean | undefined): readonly RankRow[] =>
  asc === undefined ? rows : rows.toSorted((a, b) => (asc ? a.sort - b.sort : b.sort - a.sort))
