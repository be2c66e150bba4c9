/*
 * Draws the lines of one study into its section with the pen of the context. `drawStudy` pairs
 * each plot with the line at the same index and picks a drawing function by the plot's kind. These
 * turn values into heights with the given scale and candle indexes into horizontal positions with
 * `candleX`, for the visible candles from `first` to `end`.
 */
import { bodyWidth, candleColour } from './candlePane'
import type { Line } from './indicators'
import { plotColour } from './legend'
import { toY, type Scale } from './scale'
import type { DrawContext, CalculatedStudy } from './drawContext'

export function drawStudy(context: DrawContext, { study, lines }: CalculatedStudy, scale: Scale): void {
  for (const [index, plot] of study.plots.entries()) {
    const line = lines[index] ?? []
    if (plot.kind === 'bars') drawBars(context, line, scale)
    else if (plot.kind === 'volume') drawVolume(context, line, scale)
    else if (plot.kind === 'dots') drawDots(context, line, scale)
    else drawLine(context, line, plotColour(plot, index), scale)
  }
}

function drawLine({ pen, first, end, candleX }: DrawContext, line: Line, colour: string, scale: Scale): void {
  // One more candle on either side, so that the line reaches the edges.
  const start = Math.max(first - 1, 0)
  // `start` must not be negative, or `slice` would count from the end of the line. An `end` beyond
  // the last value does no harm, since `slice` stops there.
  const values = line.slice(start, end + 1)
  pen.line(
    colour,
    values.map((_, index) => candleX(start + index)),
    values.map((value) => toY(value, scale)),
  )
}

function drawDots(
  { pen, candles, first, end, candleX, trendColours }: DrawContext,
  line: Line,
  scale: Scale,
): void {
  for (let index = first; index < end; index++) {
    const [candle, value = NaN] = [candles[index], line[index]]
    if (!candle || Number.isNaN(value)) continue
    // A dot below the middle of its candle gets the rising colour: with a high of 110 and a low of
    // 100, that is any value under 105.
    const isBelow = value < (candle.high + candle.low) / 2
    pen.dot(isBelow ? trendColours.up : trendColours.down, candleX(index), toY(value, scale), 1.5)
  }
}

function drawVolume(
  { pen, candles, first, end, view, candleX, trendColours }: DrawContext,
  line: Line,
  scale: Scale,
): void {
  const width = bodyWidth(view.step)
  for (let index = first; index < end; index++) {
    const candle = candles[index]
    if (!candle) continue
    // While the scale's low is zero, a missing volume gives a bar without height at the bottom.
    const top = toY(line[index] ?? 0, scale)
    pen.fillRect(
      candleColour(candle, trendColours),
      candleX(index) - width / 2,
      top,
      width,
      scale.bottom - top,
    )
  }
}

function drawBars(
  { pen, first, end, view, candleX, trendColours }: DrawContext,
  line: Line,
  scale: Scale,
): void {
  const width = bodyWidth(view.step)
  // Bars grow up or down from this height. Heights count from the top, so a negative value has the
  // larger one, and the smaller of the two is the bar's upper edge for either sign.
  const zero = toY(0, scale)
  for (let index = first; index < end; index++) {
    const value = line[index] ?? NaN
    if (Number.isNaN(value)) continue
    const y = toY(value, scale)
    // A bar is outlined if its value rose since the previous candle, and filled otherwise. Without
    // a previous value the comparison with NaN is false, so it is filled. The function is called
    // without `pen`, so it mustn't need `this`.
    const drawBar = value > (line[index - 1] ?? NaN) ? pen.outlineRect : pen.fillRect
    drawBar(
      value > 0 ? trendColours.up : trendColours.down,
      candleX(index) - width / 2,
      Math.min(y, zero),
      width,
      Math.abs(y - zero),
    )
  }
}
