import { topics } from '@common/backend/markets'
import type { Market } from '@common/records/markets'
import { reactive } from 'vue'
import { openMarketSocket } from '../../live/marketSocket'
import type { socket } from '../../live/socket'
import { useSignsOfLife } from '../../live/useSignsOfLife'
import { useSymbolStore } from '../symbol'
import { tickerBatches } from './batches'

/** The second line waits until the first one stands. */
const pauseBeforeContracts = 1000

/** Keeps the prices of one market moving, over losses of the line. */
function followMarket(market: Market) {
  const lineName = market === 'spot' ? 'market' : 'swap'
  const symbols = useSymbolStore()
  const { isLive, hear } = useSignsOfLife()
  let line: socket | undefined
  let subscription = ''

  const batches = tickerBatches((list) => {
    symbols.updateAllThumb({ list, type: market })
    hear()
  })

  function close() {
    batches.flush()
    line?.close()
    line = undefined
  }

  return {
    isLive,
    close,
    open() {
      close()
      line = openMarketSocket(lineName)
      subscription = line.subscribe(topics.thumb(lineName), batches.take)
    },
    /** The line stays open, but nobody pays for prices that nobody sees. */
    pause() {
      batches.flush()
      line?.unsubscribe(subscription)
    },
  }
}

/** The tickers of both markets, from `open` to `pause`. */
export function useLiveTickers() {
  const spot = followMarket('spot')
  const contract = followMarket('contract')
  let next: ReturnType<typeof setTimeout> | undefined

  return {
    /** Do the prices still move? */
    isLive: reactive({ spot: spot.isLive, contract: contract.isLive }),
    /** Starts afresh on the exchange line in use. */
    open() {
      clearTimeout(next)
      contract.close()
      spot.open()
      next = setTimeout(contract.open, pauseBeforeContracts)
    },
    pause() {
      clearTimeout(next)
      spot.pause()
      contract.pause()
    },
    close() {
      clearTimeout(next)
      spot.close()
      contract.close()
    },
  }
}
