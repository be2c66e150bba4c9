import type { Pair, Ticker } from '@common/records/markets'
import { monotonicNow } from '@common/time/monotonicNow'

const pause = 500

/**
 * Gathers live tickers, so that screens change at most twice a second however fast the exchange talks. Of each pair
 * the first ticker of a batch counts. A batch goes out with the first ticker that comes more than half a second after
 * the last one, and that ticker starts the next.
 */
export function tickerBatches(deliver: (tickers: Ticker[]) => void) {
  let batch = new Map<Pair, Ticker>()
  let deliveredAt = 0

  function flush(): void {
    const tickers = [...batch.values()]
    batch = new Map()
    if (tickers.length) deliver(tickers)
  }

  return {
    take(ticker: Ticker): void {
      const now = monotonicNow()
      if (now - deliveredAt > pause) {
        flush()
        deliveredAt = now
      }
      if (!batch.has(ticker.symbol)) batch.set(ticker.symbol, ticker)
    },
    /** Hands over what is there, before it gets old. */
    flush,
  }
}
