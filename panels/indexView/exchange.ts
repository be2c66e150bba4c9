import { withQuery } from '@common/texts/addresses'
import { markets, topics } from '@common/backend/markets'
import { exchangeNow, hearTime, keepTimeIn } from '@common/time/exchangeTime'
import { fetchRelayed } from '@kit/page/fetchRelayed'
import { candlesOf, liveCandle, type MarketType } from './candles'
import type { CandleSource } from './datafeed'
import { openLine, type Line, type TopicListener } from './line'

const waitForAnswer = 10_000

const backEnd = {
  spot: { history: markets.spotHistory, socket: '/market/market-ws', topic: topics.spotCandles },
  contract: { history: markets.contractHistory, socket: '/swap/swap-ws', topic: topics.contractCandle },
}

export interface Exchange extends CandleSource {
  /** Closes the live line: nobody sees what it tells. */
  rest(): void
  /** Opens the live line anew: after a long sleep it may be dead without knowing. */
  reconnect(): void
  /** Goes on at another of its addresses. */
  moveTo(address: string): void
}

/** This thread sees nothing of what the app has stored, and hears the time by itself. */
const known = new Map<string, string>()
keepTimeIn({ get: (name) => known.get(name) ?? '', set: (name, value) => void known.set(name, value) })

/** The candles of an exchange. They are there for everybody, so no request says which member asks. */
export function openExchange(address: string): Exchange {
  let line: Line | undefined
  let lineOf: MarketType | undefined
  let listener: TopicListener | undefined
  let isResting = false

  function openLineOf(market: MarketType): void {
    line?.close()
    line = openLine(address + backEnd[market].socket)
    lineOf = market
    if (isResting) line.rest()
  }

  return {
    now: exchangeNow,

    async history({ pair, market, interval }, from, to) {
      const { name: resolution, shift } = interval
      const range = { langCode: 'zh_CN', symbol: pair, resolution, to: to - shift, from: from - shift }
      // The exchange wants the pair's "/" as it is.
      const request = withQuery(address + backEnd[market].history.path, range).replace('%2F', '/')
      const askedAt = Date.now()
      try {
        const answer = await fetchRelayed(request, { signal: AbortSignal.timeout(waitForAnswer) })
        const { date, age } = Object.fromEntries(answer.headers)
        hearTime(date, askedAt, age)
        return answer.ok ? candlesOf(await answer.json(), interval) : undefined
      } catch {
        return undefined
      }
    },

    live(series, hear, missed) {
      if (lineOf !== series.market) openLineOf(series.market)
      let isWanted = true
      listener = {
        topic: backEnd[series.market].topic(series.pair),
        hear(body) {
          const candle = isWanted && liveCandle(body, series)
          if (candle) hear(candle)
        },
        missed: () => isWanted && missed(),
      }
      line?.follow(listener)
      return () => (isWanted = false)
    },

    rest() {
      isResting = true
      line?.rest()
    },
    reconnect() {
      isResting = false
      line?.reconnect()
    },

    moveTo(next) {
      address = next
      if (lineOf) openLineOf(lineOf)
      if (listener) line?.follow(listener)
    },
  }
}
