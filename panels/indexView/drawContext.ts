import type { Candle } from './candles'
import type { Line } from './indicators'
import type { ChartStyles, TrendColours } from './styles'
import type { Pen } from './pen'
import type { Study } from './studies'
import type { Clock } from './times'
import { candleX, visibleCandles, type View } from './view'

/** A study with its values for each candle. */
export interface CalculatedStudy {
  study: Study
  lines: readonly Line[]
}

/** All that the chart shows. */
export interface ChartState {
  candles: readonly Candle[]
  candleMs: number
  /** Of the pair's prices. */
  decimals: number
  studies: readonly CalculatedStudy[]
  view: View
  /** In pixels. */
  crosshair?: { x: number; y: number }
  clock: Clock
  language: string
  styles: ChartStyles
  trendColours: TrendColours
}

/** What all drawing functions need. */
export interface DrawContext extends ChartState {
  pen: Pen
  /** Of the candles, without the prices beside them. */
  width: number
  /** The visible candles: the first one, and the one after the last. */
  first: number
  end: number
  /** Returns the middle of a candle. */
  candleX(candle: number): number
}

export function createDrawContext(pen: Pen, state: ChartState, width: number): DrawContext {
  const plotArea = { width, candleCount: state.candles.length }
  const [first, end] = visibleCandles(state.view, plotArea)
  return { ...state, pen, width, first, end, candleX: (candle) => candleX(candle, state.view, plotArea) }
}
