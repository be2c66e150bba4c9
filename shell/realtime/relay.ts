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
    /** Starts or ends the relay of a pair's order book and trades. */
    kline_event: KlineRequest
    thumb_market: Ticker
    thumb_swap: Ticker
    /** One whole side of a pair's order book. */
    [deep: `deep_${MarketSegment}_${string}`]: OrderBookSide
    /** New trades of a pair, the latest one last. */
    [order: `order_${MarketSegment}_${string}`]: LatestTrade[]
  }
}

/**
 * Emits market data as bus events. Tickers are relayed while their event has listeners, the order book and trades of a
 * pair on request by `kline_event`.
 */
export function relayMarkets(): void {
  const relays = new Map<string, () => void>()

  function relay(segment: MarketSegment, topic: string, event: string): void {
    const market = segment === marketSegment.spot ? 'spot' : 'contract'
    if (!relays.has(event))
      relays.set(
        event,
        subscribeTopic(market, topic, (body) => bus.emit(event, body)),
      )
  }

  function endRelay(event: string): void {
    relays.get(event)?.()
    relays.delete(event)
  }

  for (const segment of Object.values(marketSegment)) {
    const event = `thumb_${segment}`
    bus.onDemand(event, (hasListeners) =>
      hasListeners ? relay(segment, topics.thumb(segment), event) : endRelay(event),
    )
  }

  bus.off('kline_event')
  bus.on('kline_event', ({ eventName, symbolType: segment, symbol }) => {
    const [deep, order] = [`deep_${segment}_${symbol}`, `order_${segment}_${symbol}`]
    if (eventName === 'addKline') {
      relay(segment, topics.tradePlate(segment, symbol), deep)
      relay(segment, topics.trade(segment, symbol), order)
    }
    if (eventName === 'removeKline') {
      endRelay(deep)
      endRelay(order)
    }
  })
}
