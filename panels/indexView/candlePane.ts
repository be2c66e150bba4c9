/*
 * Draws the candles from the index first up to, but not including, end, then labels the highest
 * and lowest price among them. Prices become y through the scale that the caller passes in, and
 * indexes become x through candleX of the context, so both drawing steps need the same scale for
 * the labels to meet the wicks.
 */
import type { Candle } from './candles'
import { formatPrice } from './formatting'
import type { TrendColours } from './styles'
import { toY, type Scale } from './scale'
import type { DrawContext } from './drawContext'

export const candleColour = ({ open, close }: Candle, { up, down }: TrendColours) =>
  close < open ? down : up

export const bodyWidth = (step: number) => step * 0.72

export function drawCandles(
  { pen, candles, first, end, view, candleX, trendColours }: DrawContext,
  scale: Scale,
): void {
  const width = bodyWidth(view.step)
  // A wick is 1 wide, or as narrow as the body once the step falls below about 1.39, because 0.72
  // × 1.39 is about 1.
  const wick = Math.min(width, 1)
  for (let index = first; index < end; index++) {
    const candle = candles[index]
    // Indexes without a candle are skipped, so the range may reach past the end of the array.
    if (!candle) continue
    const { open, high, low, close } = candle
    const colour = candleColour(candle, trendColours)
    const x = candleX(index)
    const top = toY(high, scale)
    pen.fillRect(colour, x - wick / 2, top, wick, toY(low, scale) - top)
    const bodyTop = toY(Math.max(open, close), scale)
    const bodyBottom = toY(Math.min(open, close), scale)
    // Equal open and close prices give a height of 0; the minimum of 1 keeps such a candle
    // visible.
    pen.fillRect(colour, x - width / 2, bodyTop, width, Math.max(bodyBottom - bodyTop, 1))
  }
}

export function markExtremes(context: DrawContext, scale: Scale): void {
  const { candles, first, end } = context
  const visible = candles.slice(first, end)
  const high = Math.max(...visible.map((candle) => candle.high))
  const low = Math.min(...visible.map((candle) => candle.low))
  // The search runs on the slice, so first turns its result into an index of the whole list. Of
  // several equal highs, the leftmost gets the label.
  drawExtreme(context, first + visible.findIndex((candle) => candle.high === high), high, -1, scale)
  drawExtreme(context, first + visible.findIndex((candle) => candle.low === low), low, 1, scale)
}

function drawExtreme(
  { pen, width, candleX, decimals, styles: { soft } }: DrawContext,
  candle: number,
  price: number,
  direction: 1 | -1,
  scale: Scale,
): void {
  const x = candleX(candle)
  const startY = toY(price, scale) + 2 * direction
  const y = startY + 6 * direction
  // The label points to the middle of the chart, so it doesn't run over the nearer edge.
  const side = x > width / 2 ? -1 : 1
  const hookX = [x, x, x + 8 * side]
  pen.line(soft, hookX, [startY, y, y])
  const text = formatPrice(price, decimals)
  pen.text(soft, text, side > 0 ? x + 11 : x - 11 - pen.textWidth(text), y)
}
