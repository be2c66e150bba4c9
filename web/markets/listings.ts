import type { NewCoinItem, RankItem } from '@common/records/markets'
import { monotonicNow } from '@common/time/monotonicNow'

export interface Announcement extends NewCoinItem {
  /** A time of `monotonicNow`, because the phone's clock may be wrong, or corrected in the meantime. */
  opensAt: number
}

export const withOpeningTimes = (
  { newCoinList = [], currentTime }: { newCoinList?: readonly NewCoinItem[]; currentTime: number },
  now = monotonicNow(),
): Announcement[] => newCoinList.map((coin) => ({ ...coin, opensAt: now + coin.onlineTime - currentTime }))

export const msUntilOpening = ({ opensAt }: Announcement): number => Math.max(0, opensAt - monotonicNow())

export interface Row extends RankItem {
  /** Missing if trading is open. */
  opening?: Announcement
}

const maxRows = 20

export const listingRows = (
  ranking: readonly RankItem[],
  announcements: readonly Announcement[],
  isOpen: (coin: Announcement) => boolean,
): Row[] =>
  ranking.slice(0, maxRows).map((item) => {
    const opening = announcements.find(({ unit }) => unit === item.symbol)
    return opening && !isOpen(opening) ? { ...item, opening } : item
  })
