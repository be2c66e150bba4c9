import type { LatestTrade } from '@common/records/markets'

type Trades = readonly LatestTrade[]

/** So many stay on the list once it moves. */
const most = 30

/** Live trades come with the latest one last; the list begins with it. */
export const withNews = (list: Trades, news: Trades): Trades => [...news.toReversed(), ...list].slice(0, most)

/** A list that was asked for is complete up to its first trade. What was heard since then stays on top of it. */
export function joined(asked: Trades, heard: Trades): Trades {
  const newest = asked[0]?.time ?? 0
  return [...heard.filter(({ time }) => time > newest), ...asked]
}
