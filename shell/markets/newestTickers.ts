import { throttle } from '@common/asking/throttle'
import type { Pair, Thumb } from '@common/records/markets'

/**
 * For prices by which somebody reckons what he owns: the newest of each pair counts, and none waits until the next one has
 * come. They change at most twice a second.
 */
export function newestTickers(deliver: (tickers: Thumb[]) => void): (ticker: Thumb) => void {
  const newest = new Map<Pair, Thumb>()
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
