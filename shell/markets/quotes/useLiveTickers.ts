import { lineOf, topics } from '@common/backend/markets'
import type { Market, Thumb } from '@common/records/markets'
import { reactive } from 'vue'
import { useTopic } from '../../live/useTopic'
import { useSymbolStore } from '../symbol'
import { tickerBatches } from './batches'

/** Keeps the prices of both markets moving while the page is shown. */
export function useLiveTickers() {
  const symbols = useSymbolStore()

  function follow(market: Market) {
    const { take, flush } = tickerBatches((list) => symbols.updateAllThumb({ list, type: market }))
    const { isLive } = useTopic<Thumb>(market, topics.thumb(lineOf[market]), take)
    return { isLive, flush }
  }
  const spot = follow('spot')
  const contract = follow('contract')

  return {
    /** Do the prices still move? */
    isLive: reactive({ spot: spot.isLive, contract: contract.isLive }),
    /** Shows what has been heard, before it gets old. */
    flush() {
      spot.flush()
      contract.flush()
    },
  }
}
