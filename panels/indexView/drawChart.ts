/*
 * Paints one frame of the chart and returns how wide the price column must be. drawChart builds a
 * context and lays out the sections once, then hands both to helpers that keep nothing between
 * calls. The order of the calls is the stacking order: grid lines, section contents, legends, last
 * price, crosshair, then the plain dates and prices.
 */
import { candleColour, drawCandles, markExtremes } from './candlePane'
import { candleLegend, candleStudyLegends, drawLegend } from './legend'
import { gridColour } from './styles'
import type { Pen } from './pen'
import { toValue, toY } from './scale'
import { halfTextHeight, layOutSections, type Section } from './sections'
import { createDrawContext, type DrawContext, type ChartState } from './drawContext'
import { drawStudy } from './studyPane'
import { formatDateTime, timeMarks } from './times'
import { candleAt } from './view'

const minDateDistance = 70
const labelMargin = 3

/** Returns the width that the prices beside the candles need. */
export function drawChart(pen: Pen, state: ChartState, width: number, height: number): number {
  if (!state.candles.length) return 0
  const context = createDrawContext(pen, state, width)
  const sections = layOutSections(context, height)
  const bottom = sections.at(-1)?.bottom ?? 0
  const { candles, view, crosshair, styles } = state
  const newest = candles.length - 1
  // Without a crosshair the legends describe the newest candle, even while it is scrolled out of
  // view.
  const selectedCandle = crosshair
    ? candleAt(crosshair.x, view, { width, candleCount: candles.length })
    : newest

  const dates = findDates(context)
  for (const { x } of dates) pen.fillRect(gridColour, x, 0, 1, bottom)
  for (const section of sections) drawSection(context, section)
  // A loop of its own, so that no section drawn later paints over a legend.
  for (const section of sections) writeLegend(context, section, selectedCandle)

  drawLastPrice(context, sections[0])
  if (crosshair) drawCrosshair(context, sections, selectedCandle, crosshair.y)
  // Last, so that other labels cover neither prices nor dates.
  for (const { x, text } of dates) {
    const halfWidth = pen.textWidth(text) / 2
    // A date that would stick out at either side loses its text but keeps its grid line: one 60
    // wide needs x above 30 and, in a width of 300, below 270.
    if (x > halfWidth && x + halfWidth < width)
      pen.textIfFree(styles.faint, text, x - halfWidth, bottom + 2 * halfTextHeight)
  }
  const tickLabels = sections.flatMap(({ ticks, scale, format }) =>
    ticks.map((tick) => ({ text: format(tick), y: toY(tick, scale) })),
  )
  for (const { text, y } of tickLabels) pen.textIfFree(styles.faint, text, width + labelMargin, y)
  // Measures every tick label, also those that found no room, so the width doesn't depend on which
  // were written. The 0 is for a chart without ticks; a widest label of 40 gives 3 + 40 + 3 = 46.
  return labelMargin + Math.max(0, ...tickLabels.map(({ text }) => pen.textWidth(text))) + labelMargin
}

function findDates({
  candles,
  first,
  end,
  view,
  candleMs,
  clock,
  candleX,
}: DrawContext): { x: number; text: string }[] {
  // The marks count from the start of this slice, hence `first + candle` below: with `first` at
  // 200, mark 15 lies on candle 215.
  const times = candles.slice(first, end).map(({ timestamp }) => timestamp)
  const marks = timeMarks(times, candleMs, minDateDistance / view.step, clock)
  return marks.map(({ candle, text }) => ({ x: candleX(first + candle), text }))
}

function drawSection(
  context: DrawContext,
  { top, bottom, hasCandles, studies, scale, ticks }: Section,
): void {
  const { pen, width } = context
  if (top) pen.fillRect(gridColour, 0, top, width, 1)
  for (const tick of ticks) pen.fillRect(gridColour, 0, toY(tick, scale), width, 1)
  pen.clip(0, top, width, bottom, () => {
    if (hasCandles) drawCandles(context, scale)
    for (const study of studies) drawStudy(context, study, scale)
    if (hasCandles) markExtremes(context, scale)
  })
}

function writeLegend(
  context: DrawContext,
  { top, hasCandles, studies, isBrief = false }: Section,
  candle: number,
): void {
  let y = top + 2
  if (hasCandles) y = drawLegend(context, candleLegend(context, candle), y)
  for (const texts of candleStudyLegends(context, studies, candle, isBrief)) y = drawLegend(context, texts, y)
}

function drawLastPrice(context: DrawContext, { top, bottom, scale, format }: Section): void {
  const { pen, candles, width, trendColours } = context
  const newest = candles.at(-1)
  if (!newest) return
  const y = toY(newest.close, scale)
  const labelY = Math.max(top + halfTextHeight, Math.min(y, bottom - halfTextHeight))
  const colour = candleColour(newest, trendColours)
  // A label that was pushed inward no longer stands at its price, so a line there would mark a
  // wrong one.
  if (y === labelY) pen.dashedLine(colour, 0, y, width, 1)
  pen.label(colour, format(newest.close), width, labelY, labelMargin)
}

function drawCrosshair(
  context: DrawContext,
  sections: readonly Section[],
  candle: number,
  height: number,
): void {
  const { pen, candles, candleMs, clock, width, styles, candleX } = context
  const bottom = sections.at(-1)?.bottom ?? 0
  // One less than the bottom, since a section ends before its `bottom`: with sections ending at
  // 200 and 300, a pointer at 350 becomes 299 and still finds the second.
  const y = Math.max(0, Math.min(height, bottom - 1))
  const section = sections.find((candidate) => y < candidate.bottom)
  const time = candles[candle]?.timestamp
  if (!section || time === undefined) return
  const x = candleX(candle)
  pen.dashedLine(styles.soft, x, 0, 1, bottom)
  pen.dashedLine(styles.soft, 0, y, width, 1)
  const text = formatDateTime(clock(time), candleMs)
  const halfWidth = pen.textWidth(text) / 2 + labelMargin
  // Stops the label at both edges: with a halfWidth of 43 in a width of 300, x = 290 gives 214
  // instead of 247.
  const left = Math.max(0, Math.min(x - halfWidth, width - 2 * halfWidth))
  pen.label(styles.ink, text, left, bottom + 2 * halfTextHeight, labelMargin)
  pen.label(styles.ink, section.format(toValue(y, section.scale)), width, y, labelMargin)
}
