import { topics } from '@common/backend/markets'
import type { Market } from '@common/records/markets'
import { shallowReactive } from 'vue'
import { openMarketSocket } from '../../../lib/marketSocket'
import type { socket } from '../../../lib/socket'
import { useSymbolStore } from '../../../store/symbol'
import { tickerBatches } from './batches'

/** Prices that have stood still for so long, in ms, no longer count as live. */
const patience = 10_000
/** The second line waits until the first one stands. */
const pauseBeforeContracts = 1000

/** Keeps the prices of one market moving, over losses of the line. */
function followMarket(market: Market, isLive: Record<Market, boolean>) {
  const lineName = market === 'spot' ? 'market' : 'swap'
  const symbols = useSymbolStore()
  let line: socket | undefined
  let subscription = ''
  let silence: ReturnType<typeof setTimeout> | undefined

  const batches = tickerBatches((list) => {
    symbols.updateAllThumb({ list, type: market })
    isLive[market] = true
    expectNews()
  })

  function expectNews() {
    clearTimeout(silence)
    silence = setTimeout(() => (isLive[market] = false), patience)
  }

  function close() {
    batches.flush()
    line?.close()
    line = undefined
  }

  return {
    close,
    open() {
      close()
      line = openMarketSocket(lineName)
      subscription = line.subscribe(topics.thumb(lineName), batches.take)
      expectNews()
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
  /** Do the prices still move? */
  const isLive = shallowReactive({ spot: true, swap: true })
  const spot = followMarket('spot', isLive)
  const swap = followMarket('swap', isLive)
  let next: ReturnType<typeof setTimeout> | undefined

  return {
    isLive,
    /** Starts afresh on the exchange line in use. */
    open() {
      clearTimeout(next)
      swap.close()
      spot.open()
      next = setTimeout(swap.open, pauseBeforeContracts)
    },
    pause() {
      clearTimeout(next)
      spot.pause()
      swap.pause()
    },
    close() {
      clearTimeout(next)
      spot.close()
      swap.close()
    },
  }
}
