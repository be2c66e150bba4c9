/*
 * Feeds live tickers from the sockets into the symbol store, separately for each market. Tickers
 * collect in batches before they are written, and a market has a topic only while it is in view.
 */
import { marketSegment, topics } from '@common/backend/markets'
import type { Market, Ticker } from '@common/records/markets'
import { usePage } from '@kit'
import { reactive, watch } from 'vue'
import { useTopic } from '../../realtime/useTopic'
import { useSymbolStore } from '../symbol'
import { createTickerBatches } from './tickerBatches'

export function useLiveTickers(isInView: (market: Market) => boolean): Readonly<Record<Market, boolean>> {
  const symbols = useSymbolStore()
  const { isSeen } = usePage()

  function subscribeMarket(market: Market) {
    // The flush below runs when the market comes into view as well as when it leaves, and
    // synchronously, so collected prices are written before later code can store a newer list.
    const { add, flush } = createTickerBatches((list) => symbols.updateAllThumb({ list, type: market }))
    // Delivered later, the batch would replace newer prices.
    watch(() => isSeen() && isInView(market), flush, { flush: 'sync' })
    const topic = topics.thumb(marketSegment[market])
    return useTopic<Ticker>(market, () => (isInView(market) ? topic : undefined), add).isLive
  }
  // The reactive object unwraps the refs, so callers read isLive.spot without .value.
  return reactive({ spot: subscribeMarket('spot'), contract: subscribeMarket('contract') })
}
