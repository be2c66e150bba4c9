import type { LatestTrade } from '@common/records/markets'

type Trades = readonly LatestTrade[]

const maxTrades = 30

/** Live trades arrive with the latest one last; the list starts with it. */
export const prependTrades = (list: Trades, newTrades: Trades): Trades =>
  [...withoutListed(newTrades.toReversed(), list), ...list].slice(0, maxTrades)

/** Adds live trades received since a requested list's latest trade. */
export function mergeTrades(loaded: Trades, received: Trades): Trades {
  const latestTime = loaded[0]?.time ?? 0
  return [
    ...withoutListed(
      received.filter(({ time }) => time >= latestTime),
      loaded,
    ),
    ...loaded,
  ]
}

/**
 * Filters out trades delivered twice. Trades have no ids, and one order can fill two others of the same amount, so equal
 * ones are counted.
 */
function withoutListed(newTrades: Trades, list: Trades): Trades {
  const listedCounts = new Map<string, number>()
  for (const trade of list) listedCounts.set(keyOf(trade), (listedCounts.get(keyOf(trade)) ?? 0) + 1)
  return newTrades.filter((trade) => {
    const remaining = listedCounts.get(keyOf(trade)) ?? 0
    listedCounts.set(keyOf(trade), remaining - 1)
    return remaining <= 0
  })
}

const keyOf = ({ time, direction, price, amount }: LatestTrade) => [time, direction, price, amount].join()
