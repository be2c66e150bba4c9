/*
 * Gathers what the drawing functions share during one frame: the chart's state, the pen, the plot
 * width and the range of visible candles. The range and candleX come from the same view and plot
 * area, so they agree. Nothing in a context is recalculated, so a changed view or width needs a
 * new one.
 */
import type { Candle } from './candles'
import type { Line } from './indicators'
import type { ChartStyles, TrendColours } from './styles'
import type { Pen } from './pen'
import type { Study } from './studies'
import type { Clock } from './times'
import { candleX, visibleCandles, type View } from './view'

export interface CalculatedStudy {
  study: Study
  lines: readonly Line[]
}

export interface ChartState {
  candles: readonly Candle[]
  candleMs: number
  decimals: number
  studies: readonly CalculatedStudy[]
  view: View
  crosshair?: { x: number; y: number }
  clock: Clock
  language: string
  styles: ChartStyles
  trendColours: TrendColours
}

export interface DrawContext extends ChartState {
  pen: Pen
  /** Of the candles, without the prices beside them. */
  width: number
  /** The visible candles: the first one, and the one after the last. */
  first: number
  end: number
  candleX(candle: number): number
}

export function createDrawContext(pen: Pen, state: ChartState, width: number): DrawContext {
  const plotArea = { width, candleCount: state.candles.length }
  const [first, end] = visibleCandles(state.view, plotArea)
  // The arrow calls the imported candleX and fills in the view and plot area, so drawing code
  // passes only a candle.
  return { ...state, pen, width, first, end, candleX: (candle) => candleX(candle, state.view, plotArea) }
}
