import type { Pair, Ticker } from '@common/records/markets'
import { monotonicNow } from '@common/time/monotonicNow'

const batchIntervalMs = 500

/**
 * Screens change at most twice a second. A batch holds the first ticker of each pair; the first ticker after the
 * interval delivers it and starts the next batch.
 */
export function createTickerBatches(deliver: (tickers: Ticker[]) => void) {
  let batch = new Map<Pair, Ticker>()
  let deliveredAt = 0

  function flush(): void {
    const tickers = [...batch.values()]
    batch = new Map()
    if (tickers.length) deliver(tickers)
  }

  return {
    add(ticker: Ticker): void {
      const now = monotonicNow()
      if (now - deliveredAt > batchIntervalMs) {
        flush()
        deliveredAt = now
      }
      if (!batch.has(ticker.symbol)) batch.set(ticker.symbol, ticker)
    },
    flush,
  }
}
