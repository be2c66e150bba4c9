import { marketSegment, topics, type MarketSegment } from '@common/backend/markets'
import type { LatestTrade, Pair, Ticker, OrderBookSide } from '@common/records/markets'
import { bus } from '@kit'
import { subscribeTopic } from './useTopic'

interface KlineRequest {
  eventName: 'addKline' | 'removeKline'
  symbolType: MarketSegment
  symbol: Pair
}

declare module '@kit/bus' {
  interface BusEvents {
    /** Starts and ends the relay of a pair's order book and trades, for all who listen to them. */
    kline_event: KlineRequest
    /** Every ticker of a market. */
    thumb_market: Ticker
    thumb_swap: Ticker
    /** One whole side of a pair's order book. */
    [deep: `deep_${MarketSegment}_${string}`]: OrderBookSide
    /** New trades of a pair, the latest one last. */
    [order: `order_${MarketSegment}_${string}`]: LatestTrade[]
  }
}

/**
 * Market news as events on the bus, for whoever can't use `useTopic`. Tickers flow while somebody listens to them;
 * books and trades of a pair are asked for by `kline_event`.
 */
export function relayMarkets(): void {
  /** What is relayed now: how to end it, by the name of its event. */
  const relays = new Map<string, () => void>()

  function relay(line: MarketSegment, topic: string, event: string): void {
    const market = line === marketSegment.spot ? 'spot' : 'contract'
    if (!relays.has(event))
      relays.set(
        event,
        subscribeTopic(market, topic, (body) => bus.emit(event, body)),
      )
  }

  function end(event: string): void {
    relays.get(event)?.()
    relays.delete(event)
  }

  for (const line of Object.values(marketSegment)) {
    const event = `thumb_${line}`
    bus.onDemand(event, (isHeard) => (isHeard ? relay(line, topics.thumb(line), event) : end(event)))
  }

  bus.off('kline_event')
  bus.on('kline_event', ({ eventName, symbolType: line, symbol }) => {
    const [deep, order] = [`deep_${line}_${symbol}`, `order_${line}_${symbol}`]
    if (eventName === 'addKline') {
      relay(line, topics.tradePlate(line, symbol), deep)
      relay(line, topics.trade(line, symbol), order)
    }
    if (eventName === 'removeKline') {
      end(deep)
      end(order)
    }
  })
}
