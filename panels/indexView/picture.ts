/*
 * Draws one complete picture from the subject's candles, view and pointer. The sheet and its
 * sections are worked out first; then grid lines, candles, studies, legends, the last price and
 * the cross are drawn in that order, each over what came before. Dates and figures come last,
 * since they give way to what is already there. The result is the width the figures need, for the
 * caller to use.
 */
import { colourOfCandle, drawCandles, markExtremes } from './candlePane'
import { candleWords, mainWords, writeWords } from './legend'
import { grid } from './looks'
import type { Pen } from './pen'
import { figureAt, heightOf } from './scale'
import { half, sectionsOf, type Section } from './sections'
import { sheetOf, type Sheet, type Subject } from './sheet'
import { drawStudy } from './studyPane'
import { fullText, timeMarks } from './times'
import { candleAt } from './view'

/** Between two dates, in pixels. */
const dateDistance = 70
/** Between the candles and the figures beside them. */
const margin = 3

/** Draws the market, and answers how much room the figures beside the candles need. */
export function drawPicture(pen: Pen, subject: Subject, width: number, height: number): number {
  // Without candles nothing is drawn and no room is asked for.
  if (!subject.candles.length) return 0
  const sheet = sheetOf(pen, subject, width)
  const sections = sectionsOf(sheet, height)
  const bottom = sections.at(-1)?.bottom ?? 0
  const { candles, view, point, looks } = subject
  const newest = candles.length - 1
  const read = point ? candleAt(point.x, view, { width, count: candles.length }) : newest

  const dates = datesOf(sheet)
  for (const { x } of dates) pen.box(grid, x, 0, 1, bottom)
  for (const section of sections) drawSection(sheet, section)
  // A loop of its own, so that the legends are written after the contents of all sections.
  for (const section of sections) writeLegend(sheet, section, read)

  drawLastPrice(sheet, sections[0])
  if (point) drawCross(sheet, sections, read, point.y)
  // Round figures and dates stand where nothing else does.
  for (const { x, text } of dates) {
    const reach = pen.widthOf(text) / 2
    // A date is centred on its line and left out if it would cross an edge: 40 pixels wide, it
    // needs x above 20 and below width - 20.
    if (x > reach && x + reach < width) pen.note(looks.faint, text, x - reach, bottom + 2 * half)
  }
  const figures = sections.flatMap(({ ticks, scale, write }) =>
    ticks.map((tick) => ({ text: write(tick), y: heightOf(tick, scale) })),
  )
  for (const { text, y } of figures) pen.note(looks.faint, text, width + margin, y)
  return margin + Math.max(0, ...figures.map(({ text }) => pen.widthOf(text))) + margin
}

function datesOf({
  candles,
  first,
  end,
  view,
  length,
  clock,
  placeOf,
}: Sheet): { x: number; text: string }[] {
  const times = candles.slice(first, end).map(({ timestamp }) => timestamp)
  // Turns the distance in pixels into one in candles: a step of 7 gives 70 / 7 = 10.
  const marks = timeMarks(times, length, dateDistance / view.step, clock)
  // Marks count from the start of the slice; adding `first` gives the index among all candles.
  return marks.map(({ candle, text }) => ({ x: placeOf(first + candle), text }))
}

function drawSection(sheet: Sheet, { top, bottom, hasCandles, studies, scale, ticks }: Section): void {
  const { pen, width } = sheet
  // A section at the very top needs no dividing line.
  if (top) pen.box(grid, 0, top, width, 1)
  for (const tick of ticks) pen.box(grid, 0, heightOf(tick, scale), width, 1)
  pen.within(0, top, width, bottom, () => {
    if (hasCandles) drawCandles(sheet, scale)
    for (const studied of studies) drawStudy(sheet, studied, scale)
    if (hasCandles) markExtremes(sheet, scale)
  })
}

function writeLegend(
  sheet: Sheet,
  { top, hasCandles, studies, isBrief = false }: Section,
  candle: number,
): void {
  let y = top + 2
  if (hasCandles) y = writeWords(sheet, candleWords(sheet, candle), y)
  for (const words of mainWords(sheet, studies, candle, isBrief)) y = writeWords(sheet, words, y)
}

/** Stands at the edge when the price lies outside. */
function drawLastPrice(sheet: Sheet, { top, bottom, scale, write }: Section): void {
  const { pen, candles, width, trend } = sheet
  const newest = candles.at(-1)
  if (!newest) return
  const y = heightOf(newest.close, scale)
  // Keeps the label half its height inside the section. The dashes are left out as soon as it had
  // to be moved, as they would no longer mark the price.
  const place = Math.max(top + half, Math.min(y, bottom - half))
  const colour = colourOfCandle(newest, trend)
  if (y === place) pen.dashes(colour, 0, y, width, 1)
  pen.label(colour, write(newest.close), width, place, margin)
}

/** Lines through a candle and a height, with the time and the figure that they stand for. */
function drawCross(sheet: Sheet, sections: readonly Section[], candle: number, height: number): void {
  const { pen, candles, length, clock, width, looks, placeOf } = sheet
  const bottom = sections.at(-1)?.bottom ?? 0
  // Staying one pixel above the bottom lets a pointer below the sections still find the last one.
  const y = Math.max(0, Math.min(height, bottom - 1))
  const section = sections.find((each) => y < each.bottom)
  const time = candles[candle]?.timestamp
  if (!section || time === undefined) return
  const x = placeOf(candle)
  pen.dashes(looks.soft, x, 0, 1, bottom)
  pen.dashes(looks.soft, 0, y, width, 1)
  const text = fullText(clock(time), length)
  const reach = pen.widthOf(text) / 2 + margin
  // Keeps the time label within the width: with a reach of 33 and a width of 300, x = 290 gives
  // 234 instead of 257.
  const left = Math.max(0, Math.min(x - reach, width - 2 * reach))
  pen.label(looks.ink, text, left, bottom + 2 * half, margin)
  pen.label(looks.ink, section.write(figureAt(y, section.scale)), width, y, margin)
}
