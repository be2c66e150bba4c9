import { topics } from '@common/backend/markets'
import type { LatestTrade, Pair, Thumb, TradePlateSide } from '@common/records/markets'
import { bus } from '@kit'
import { effectScope } from 'vue'
import { parseJson } from '../../common/json'
import { onReturn, openMarketSocket, type MarketLine } from './marketSocket'
import type { socket } from './socket'

interface KlineRequest {
  eventName: 'addKline' | 'removeKline'
  symbolType: MarketLine
  symbol: Pair
}

declare module '@kit/bus' {
  interface BusEvents {
    /** Starts and ends the relay of a pair's order book and trades, for all who listen to them. */
    kline_event: KlineRequest
    /** Every ticker of a market. */
    thumb_market: Thumb
    thumb_swap: Thumb
    /** One whole side of a pair's order book. */
    [deep: `deep_${MarketLine}_${string}`]: TradePlateSide
    /** New trades of a pair, the latest one last. */
    [order: `order_${MarketLine}_${string}`]: LatestTrade[]
  }
}

/** The second line waits until the first one stands. */
const pauseBeforeContracts = 1000

let isRunning = false

/**
 * Two market sockets that all screens share, for as long as the app runs. What they bring is relayed on the bus; a
 * screen sends `kline_event` for the pair that it shows, and listens.
 */
export function globalSocket(): void {
  if (isRunning) return
  isRunning = true
  // Whoever starts the hub, it doesn't end with him.
  effectScope(true).run(() => {
    const lines = { market: relayLine('market'), swap: relayLine('swap') }
    lines.market.open()
    const second = setTimeout(lines.swap.open, pauseBeforeContracts)
    function move() {
      clearTimeout(second)
      lines.market.open()
      lines.swap.open()
    }
    onReturn(move)

    bus.off('kline_event')
    bus.on('kline_event', ({ eventName, symbolType, symbol }) => {
      const { relay, end } = symbolType === 'market' ? lines.market : lines.swap
      const act = { addKline: relay, removeKline: end }[eventName]
      act?.(topics.tradePlate(symbolType, symbol), `deep_${symbolType}_${symbol}`)
      act?.(topics.trade(symbolType, symbol), `order_${symbolType}_${symbol}`)
    })
  })
}

/** The socket of one market. What is asked of it before it is open, or while it is down, waits for it. */
function relayLine(market: MarketLine) {
  /** What is relayed: the subscription of each topic, once there is one. */
  const relays = new Map<string, { event: string; id?: string }>()
  let line: socket | undefined

  function subscribe(topic: string, event: string): string | undefined {
    return line?.subscribe(topic, (text) => {
      const body = parseJson(text)
      if (body !== undefined) bus.emit(event, body)
    })
  }

  function relay(topic: string, event: string): void {
    if (!relays.has(topic)) relays.set(topic, { event, id: subscribe(topic, event) })
  }

  function end(topic: string): void {
    const id = relays.get(topic)?.id
    if (id) line?.unsubscribe(id)
    relays.delete(topic)
  }

  // Hundreds of tickers a second are a burden on the phone and its line, so they flow while somebody listens.
  bus.onDemand(`thumb_${market}`, (isHeard) =>
    (isHeard ? relay : end)(topics.thumb(market), `thumb_${market}`),
  )

  return {
    relay,
    end,
    /** Opens the socket on the line in use, in place of an earlier one. */
    open() {
      line?.close()
      line = openMarketSocket(market)
      for (const [topic, { event }] of relays) relays.set(topic, { event, id: subscribe(topic, event) })
    },
  }
}
