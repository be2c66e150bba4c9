import { lineOf, topics } from '@common/backend/markets'
import type { Market, Thumb } from '@common/records/markets'
import { usePage } from '@kit'
import { reactive, watch } from 'vue'
import { useTopic } from '../../live/useTopic'
import { useSymbolStore } from '../symbol'
import { tickerBatches } from './batches'

/** Keeps the prices of both markets moving while the page is shown, and tells whether they still do. */
export function useLiveTickers(): Readonly<Record<Market, boolean>> {
  const symbols = useSymbolStore()
  const { isSeen } = usePage()

  function follow(market: Market) {
    const { take, flush } = tickerBatches((list) => symbols.updateAllThumb({ list, type: market }))
    // What was heard last would else be shown when somebody comes back, in place of newer prices.
    watch(isSeen, flush, { flush: 'sync' })
    return useTopic<Thumb>(market, topics.thumb(lineOf[market]), take).isLive
  }
  return reactive({ spot: follow('spot'), contract: follow('contract') })
}
