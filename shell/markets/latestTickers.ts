import { throttle } from '@common/async/throttle'
import type { Pair, Ticker } from '@common/records/markets'

/**
 * For prices by which somebody reckons what he owns: the newest of each pair counts, and none waits until the next one has
 * come. They change at most twice a second.
 */
export function latestTickers(deliver: (tickers: Ticker[]) => void): (ticker: Ticker) => void {
  const newest = new Map<Pair, Ticker>()
  const tell = throttle(500, () => {
    const tickers = [...newest.values()]
    newest.clear()
    deliver(tickers)
  })
  return (ticker) => {
    newest.set(ticker.symbol, ticker)
    tell()
  }
}
