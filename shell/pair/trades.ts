import type { LatestTrade } from '@common/records/markets'

type Trades = readonly LatestTrade[]

/** So many stay on the list once it moves. */
const most = 30

/** Live trades come with the latest one last; the list begins with it. */
export const prependTrades = (list: Trades, news: Trades): Trades =>
  [...unlisted(news.toReversed(), list), ...list].slice(0, most)

/** A list that was asked for is complete up to its first trade. What was heard since then stays on top of it. */
export function mergeTrades(asked: Trades, heard: Trades): Trades {
  const newest = asked[0]?.time ?? 0
  return [
    ...unlisted(
      heard.filter(({ time }) => time >= newest),
      asked,
    ),
    ...asked,
  ]
}

/**
 * News may be delivered twice. Trades have no numbers, and one order can fill two others of the same size: so many that
 * are alike are listed as were ever told at once.
 */
function unlisted(news: Trades, list: Trades): Trades {
  const known = new Map<string, number>()
  for (const trade of list) known.set(textOf(trade), (known.get(textOf(trade)) ?? 0) + 1)
  return news.filter((trade) => {
    const left = known.get(textOf(trade)) ?? 0
    known.set(textOf(trade), left - 1)
    return left <= 0
  })
}

const textOf = ({ time, direction, price, amount }: LatestTrade) => [time, direction, price, amount].join()
