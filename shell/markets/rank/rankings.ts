import { baseCoinOf } from '@common/records/pairs'
import type { NewCoinItem, RankItem, RankType } from '@common/records/markets'
import type { ShellTexts } from '@common/texts'
import { monotonicNow } from '@common/time/monotonicNow'

type Text = { [Key in keyof ShellTexts]: ShellTexts[Key] extends string ? Key : never }[keyof ShellTexts]

interface Ranking {
  title: Text
  info: Text
  /** What the ranking counts, where that is neither the price nor its change. */
  figure?: Text
}

/** In the order of the strip. */
export const rankings: Record<RankType, Ranking> = {
  HOT: { title: 'hotRank', info: 'hotInfo' },
  UP: { title: 'gainersRank', info: 'gainerInfo' },
  LOW: { title: 'losersRank', info: 'loserInfo' },
  NEW_COIN: { title: 'newRank', info: 'newInfo', figure: 'onlineTime' },
  HOT_UP: { title: 'trendingRank', info: 'trendingInfo' },
  MARKET_VALUE: { title: 'marketCap', info: 'marketCapInfo', figure: 'marketVolumn' },
  VOLUME: { title: 'turnoverRank', info: 'turnoverRankInfo', figure: 'volumeTransaction' },
}

export const rankTypes = Object.keys(rankings) as RankType[]

export interface RankRow extends RankItem {
  /** Its trading has begun. */
  hasFinish: boolean
  /** Start of trading by `monotonicNow`, while it is still to come. */
  time?: number
}

const longest = 20

/** What the exchange says of coming coins, by its own clock. */
export interface Announcements {
  currentTime: number
  newCoinList: readonly NewCoinItem[]
}

/** The rows of a ranking from the exchange's answer, which has come at `now`. */
export function rankRows(
  type: RankType,
  items: readonly RankItem[],
  { currentTime, newCoinList }: Announcements = { currentTime: 0, newCoinList: [] },
  now = monotonicNow(),
): RankRow[] {
  const coming = newCoinList.filter(({ onlineTime }) => currentTime <= onlineTime)
  return items.slice(0, longest).map((item) => {
    const start = coming.find(({ unit }) => unit === baseCoinOf(item.symbol))?.onlineTime
    // What the exchange sorts turnovers by isn't always the turnover itself.
    const sort = type === 'VOLUME' ? item.volume * item.currentPrice : item.sort
    return start === undefined
      ? { ...item, sort, hasFinish: true }
      : { ...item, sort, hasFinish: false, time: now + start - currentTime }
  })
}

/** In the order of the exchange, or by the figure that the ranking counts. */
export const inOrder = (rows: readonly RankRow[], asc: boolean | undefined): readonly RankRow[] =>
  asc === undefined ? rows : rows.toSorted((a, b) => (asc ? a.sort - b.sort : b.sort - a.sort))
