/*
 * Turns the exchange's history rows and live messages into one candle format, and merges new
 * candles into a known list. Both parsers add the shift of the interval to the time, so that a
 * live candle gets the same timestamp as its historical version and replaces it in the merge.
 */
import { parseTime } from '@common/time/dates'
import { isRecord, parseRecord } from '@common/records/json'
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

export interface Series {
  pair: string
  market: MarketType
  interval: Interval
}

/**
 * Expects the candles in ascending order and the earliest update first. For times 1, 2, 5 and
 * updates 2, 3, 4, only 1 is kept as it is; the others are merged and sorted.
 */
export function mergeCandles(candles: readonly Candle[], updates: readonly Candle[]): Candle[] {
  // Without updates, Infinity leaves every candle in the unchanged part.
  const from = updates[0]?.timestamp ?? Infinity
  const unchanged = candles.filter(({ timestamp }) => timestamp < from)
  // Updates come last, so they win over known candles with the same timestamp.
  const rest = new Map(
    [...candles.slice(unchanged.length), ...updates].map((candle) => [candle.timestamp, candle]),
  )
  return [...unchanged, ...[...rest.values()].sort((a, b) => a.timestamp - b.timestamp)]
}

export function parseCandles(response: unknown, { shiftMs }: Interval): Candle[] | undefined {
  if (!Array.isArray(response)) return isRecord(response) && response.code ? undefined : []
  return response.map(([time, open, high, low, close, volume]) => ({
    timestamp: Number(time) + shiftMs,
    open: Number(open),
    high: Number(high),
    low: Number(low),
    close: Number(close),
    volume: Number(volume),
  }))
}

export function parseLiveCandle(body: string, { market, interval }: Series): Candle | undefined {
  const message = parseRecord(body)
  const candle =
    market === 'contract'
      ? interval.liveNames.includes(String(message?.period)) && message
      : interval.liveNames.map((name) => message?.[name]).find(isRecord)
  const time = candle && parseTime(candle.time as string | number)
  // Reached when the message has no candle of this interval, or one without a usable time.
  if (!time) return undefined
  return {
    timestamp: time.getTime() + interval.shiftMs,
    open: Number(candle.openPrice),
    high: Number(candle.highestPrice),
    low: Number(candle.lowestPrice),
    close: Number(candle.closePrice),
    volume: Number(market === 'contract' ? candle.amount : candle.volume),
  }
}
