import { bodyWidth, colourOfCandle } from './candlePane'
import type { Line } from './formulas'
import { colourOf } from './legend'
import { heightOf, type Scale } from './scale'
import type { Sheet, Studied } from './sheet'

export function drawStudy(sheet: Sheet, { study, lines }: Studied, scale: Scale): void {
  for (const [at, figure] of study.figures.entries()) {
    const line = lines[at] ?? []
    if (figure.kind === 'bars') drawBars(sheet, line, scale)
    else if (figure.kind === 'volume') drawVolume(sheet, line, scale)
    else if (figure.kind === 'dots') drawDots(sheet, line, scale)
    else drawLine(sheet, line, colourOf(figure, at), scale)
  }
}

function drawLine({ pen, first, end, placeOf }: Sheet, line: Line, colour: string, scale: Scale): void {
  // One more candle at either side, so that the line runs on to the edge.
  const from = Math.max(first - 1, 0)
  const figures = line.slice(from, end + 1)
  pen.line(
    colour,
    figures.map((_, at) => placeOf(from + at)),
    figures.map((figure) => heightOf(figure, scale)),
  )
}

/** Below its candle a dot has the colour of rising prices, above it that of falling ones. */
function drawDots({ pen, candles, first, end, placeOf, trend }: Sheet, line: Line, scale: Scale): void {
  for (let at = first; at < end; at++) {
    const [candle, figure = NaN] = [candles[at], line[at]]
    if (!candle || Number.isNaN(figure)) continue
    const isBelow = figure < (candle.high + candle.low) / 2
    pen.dot(isBelow ? trend.up : trend.down, placeOf(at), heightOf(figure, scale), 1.5)
  }
}

/** Bars in the colours of their candles. */
function drawVolume(
  { pen, candles, first, end, view, placeOf, trend }: Sheet,
  line: Line,
  scale: Scale,
): void {
  const width = bodyWidth(view.step)
  for (let at = first; at < end; at++) {
    const candle = candles[at]
    if (!candle) continue
    const top = heightOf(line[at] ?? 0, scale)
    pen.box(colourOfCandle(candle, trend), placeOf(at) - width / 2, top, width, scale.bottom - top)
  }
}

/** Above zero they go up and below it down; one that stands higher than the one before is hollow. */
function drawBars({ pen, first, end, view, placeOf, trend }: Sheet, line: Line, scale: Scale): void {
  const width = bodyWidth(view.step)
  const zero = heightOf(0, scale)
  for (let at = first; at < end; at++) {
    const figure = line[at] ?? NaN
    if (Number.isNaN(figure)) continue
    const y = heightOf(figure, scale)
    const draw = figure > (line[at - 1] ?? NaN) ? pen.frame : pen.box
    draw(
      figure > 0 ? trend.up : trend.down,
      placeOf(at) - width / 2,
      Math.min(y, zero),
      width,
      Math.abs(y - zero),
    )
  }
}
