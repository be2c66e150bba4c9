/*
 * Fetches past candles over HTTP and follows live ones over a single connection. openExchange
 * keeps the address, the connection with its market, and the latest listener in its closure, so
 * that changeLine can rebuild the live side from them. Each answered history request also feeds
 * syncExchangeTime.
 */
import { withQuery } from '@common/texts/addresses'
import { markets, topics } from '@common/backend/markets'
import { exchangeNow, syncExchangeTime, storeClockOffsetIn } from '@common/time/exchangeTime'
import { fetchRelayed } from '@kit/page/fetchRelayed'
import { parseCandles, parseLiveCandle, type MarketType } from './candles'
import type { CandleSource } from './datafeed'
import { openConnection, type Connection, type TopicListener } from './connection'

const requestTimeoutMs = 10_000

const backEnd = {
  spot: { history: markets.spotHistory, socket: '/market/market-ws', topic: topics.spotCandles },
  contract: { history: markets.contractHistory, socket: '/swap/swap-ws', topic: topics.contractCandle },
}

export interface Exchange extends CandleSource {
  pause(): void
  /** Opens a new live connection: after a long sleep the old one may be dead. */
  reconnect(): void
  changeLine(address: string): void
}

/** A worker has no access to the app's storage, so it measures the clock offset itself. */
const clockOffsets = new Map<string, string>()
storeClockOffsetIn({
  get: (name) => clockOffsets.get(name) ?? '',
  set: (name, value) => void clockOffsets.set(name, value),
})

/** The candles are public, so requests carry no session. */
export function openExchange(address: string): Exchange {
  let connection: Connection | undefined
  let connectedMarket: MarketType | undefined
  let listener: TopicListener | undefined
  let isPaused = false

  // The new connection follows nothing yet; whoever calls this hands it a listener afterwards.
  // While the exchange is paused, it starts out paused too.
  function connect(market: MarketType): void {
    connection?.close()
    connection = openConnection(address + backEnd[market].socket)
    connectedMarket = market
    if (isPaused) connection.pause()
  }

  return {
    now: exchangeNow,

    // An error status, a timeout and a body that isn't JSON all give undefined instead of a
    // rejection.
    async fetchHistory({ pair, market, interval }, from, to) {
      const { name: resolution, shiftMs } = interval
      // Both ends move by the same shift: with a shiftMs of 1000, 10000 to 20000 is requested as
      // 9000 to 19000.
      const range = { langCode: 'zh_CN', symbol: pair, resolution, to: to - shiftMs, from: from - shiftMs }
      // The exchange expects an unencoded "/" in the pair.
      const request = withQuery(address + backEnd[market].history.path, range).replace('%2F', '/')
      const requestedAt = Date.now()
      try {
        const response = await fetchRelayed(request, { signal: AbortSignal.timeout(requestTimeoutMs) })
        // Header names are lower-case when iterated. This comes before the check of the status, so
        // error answers are used for the clock too.
        const { date, age } = Object.fromEntries(response.headers)
        syncExchangeTime(date, requestedAt, age)
        return response.ok ? parseCandles(await response.json(), interval) : undefined
      } catch {
        return undefined
      }
    },

    subscribe(series, onCandle, onGap) {
      if (connectedMarket !== series.market) connect(series.market)
      let isSubscribed = true
      listener = {
        topic: backEnd[series.market].topic(series.pair),
        onMessage(body) {
          const candle = isSubscribed && parseLiveCandle(body, series)
          if (candle) onCandle(candle)
        },
        onGap: () => isSubscribed && onGap(),
      }
      connection?.follow(listener)
      // Only silences the callbacks; the connection itself goes on following the topic.
      return () => (isSubscribed = false)
    },

    pause() {
      isPaused = true
      connection?.pause()
    },
    reconnect() {
      isPaused = false
      connection?.reconnect()
    },

    changeLine(newAddress) {
      address = newAddress
      // Before the first subscription there is nothing to reconnect, and only later requests and
      // connections use the new address.
      if (connectedMarket) connect(connectedMarket)
      if (listener) connection?.follow(listener)
    },
  }
}
