import { throttle } from '@common/async/throttle'
import type { Pair, Ticker } from '@common/records/markets'

/** Delivers the latest ticker of each pair at most twice a second, including the last one. */
export function latestTickers(deliver: (tickers: Ticker[]) => void): (ticker: Ticker) => void {
  const latest = new Map<Pair, Ticker>()
  const deliverSoon = throttle(500, () => {
    const tickers = [...latest.values()]
    latest.clear()
    deliver(tickers)
  })
  return (ticker) => {
    latest.set(ticker.symbol, ticker)
    deliverSoon()
  }
}
