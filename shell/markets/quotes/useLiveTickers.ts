import { marketSegment, topics } from '@common/backend/markets'
import type { Market, Ticker } from '@common/records/markets'
import { usePage } from '@kit'
import { reactive, watch } from 'vue'
import { useTopic } from '../../realtime/useTopic'
import { useSymbolStore } from '../symbol'
import { tickerBatches } from './batches'

/** Keeps the prices of the markets in view moving while the page is shown, and tells whether they still do. */
export function useLiveTickers(isInView: (market: Market) => boolean): Readonly<Record<Market, boolean>> {
  const symbols = useSymbolStore()
  const { isSeen } = usePage()

  function follow(market: Market) {
    const { take, flush } = tickerBatches((list) => symbols.updateAllThumb({ list, type: market }))
    // What was heard last would else be shown when somebody comes back, in place of newer prices.
    watch(() => isSeen() && isInView(market), flush, { flush: 'sync' })
    const topic = topics.thumb(marketSegment[market])
    return useTopic<Ticker>(market, () => (isInView(market) ? topic : undefined), take).isLive
  }
  return reactive({ spot: follow('spot'), contract: follow('contract') })
}
