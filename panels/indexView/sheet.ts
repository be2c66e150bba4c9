import type { Candle } from './candles'
import type { Line } from './formulas'
import type { Looks, Trend } from './looks'
import type { Pen } from './pen'
import type { Study } from './studies'
import type { Clock } from './times'
import { placeOf, shownCandles, type View } from './view'

/** A study with its figures for each candle. */
export interface Studied {
  study: Study
  lines: readonly Line[]
}

/** All that a picture of the market shows. */
export interface Subject {
  candles: readonly Candle[]
  /** From one candle to the next, in ms. */
  length: number
  /** Of the pair's prices. */
  decimals: number
  studies: readonly Studied[]
  view: View
  /** Where the user points, in pixels. */
  point?: { x: number; y: number }
  clock: Clock
  language: string
  looks: Looks
  trend: Trend
}

/** What all parts of a picture share. */
export interface Sheet extends Subject {
  pen: Pen
  /** Where the candles end and the figures beside them begin. */
  width: number
  /** The first candle on show, and the one behind the last. */
  first: number
  end: number
  /** The middle of a candle. */
  placeOf(candle: number): number
}

export function sheetOf(pen: Pen, subject: Subject, width: number): Sheet {
  const room = { width, count: subject.candles.length }
  const [first, end] = shownCandles(subject.view, room)
  return { ...subject, pen, width, first, end, placeOf: (candle) => placeOf(candle, subject.view, room) }
}
