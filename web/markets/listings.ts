import type { NewCoinItem, RankItem } from '@common/records/markets'
import { steadyNow } from '@common/time/steadyNow'

/** A coin that is about to be traded, or has just begun. */
export interface Announcement extends NewCoinItem {
  /** By `steadyNow`: the clock of this phone may differ from the exchange's, and be put right meanwhile. */
  opensAt: number
}

export const announced = (
  { newCoinList = [], currentTime }: { newCoinList?: readonly NewCoinItem[]; currentTime: number },
  now = steadyNow(),
): Announcement[] => newCoinList.map((coin) => ({ ...coin, opensAt: now + coin.onlineTime - currentTime }))

/** In ms. */
export const timeUntil = ({ opensAt }: Announcement): number => Math.max(0, opensAt - steadyNow())

export interface Row extends RankItem {
  /** Missing for a coin that is traded already. */
  opening?: Announcement
}

const most = 20

/** The newest coins, each with the announcement that it still waits for. */
export const rowsOf = (
  ranking: readonly RankItem[],
  announcements: readonly Announcement[],
  isOpen: (coin: Announcement) => boolean,
): Row[] =>
  ranking.slice(0, most).map((item) => {
    const opening = announcements.find(({ unit }) => unit === item.symbol)
    return opening && !isOpen(opening) ? { ...item, opening } : item
  })
