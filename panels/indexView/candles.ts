import { readTime } from '@common/time/dates'
import { isFields, parseRecord } from '@common/records/json'
import type { Interval } from './intervals'

export type MarketType = 'spot' | 'contract'

export interface Candle {
  timestamp: number
  open: number
  high: number
  low: number
  close: number
  volume: number
}

/** What the chart shows. */
export interface Series {
  pair: string
  market: MarketType
  interval: Interval
}

/** Candles with those that stand in for some of them, fill a gap between them, or follow them. */
export function renewed(candles: readonly Candle[], news: readonly Candle[]): Candle[] {
  const from = news[0]?.timestamp ?? Infinity
  const kept = candles.filter(({ timestamp }) => timestamp < from)
  const rest = new Map([...candles.slice(kept.length), ...news].map((candle) => [candle.timestamp, candle]))
  return [...kept, ...[...rest.values()].sort((one, other) => one.timestamp - other.timestamp)]
}

/** The candles of an answer, in its order; nothing when it says what went wrong instead. */
export function candlesOf(answer: unknown, { shift }: Interval): Candle[] | undefined {
  if (!Array.isArray(answer)) return isFields(answer) && answer.code ? undefined : []
  return answer.map(([time, open, high, low, close, volume]) => ({
    timestamp: Number(time) + shift,
    open: Number(open),
    high: Number(high),
    low: Number(low),
    close: Number(close),
    volume: Number(volume),
  }))
}

/** The candle on show, if this message of a live topic brings it. */
export function liveCandle(body: string, { market, interval }: Series): Candle | undefined {
  const message = parseRecord(body)
  const candle =
    market === 'contract'
      ? interval.live.includes(String(message?.period)) && message
      : interval.live.map((name) => message?.[name]).find(isFields)
  const time = candle && readTime(candle.time as string | number)
  if (!time) return undefined
  return {
    timestamp: time.getTime() + interval.shift,
    open: Number(candle.openPrice),
    high: Number(candle.highestPrice),
    low: Number(candle.lowestPrice),
    close: Number(candle.closePrice),
    volume: Number(market === 'contract' ? candle.amount : candle.volume),
  }
}
