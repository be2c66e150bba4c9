import { priceText } from './figures'
import { figureText, mainWords, rowsOf } from './legend'
import { row } from './looks'
import { scaleFor, ticksOf, type Scale } from './scale'
import type { Sheet, Studied } from './sheet'

/** A part of the picture with a scale of its own, from top to bottom. */
export interface Section {
  top: number
  bottom: number
  hasCandles: boolean
  studies: readonly Studied[]
  /** The legend only names its studies. */
  isBrief?: boolean
  scale: Scale
  /** The round figures that are named beside it. */
  ticks: readonly number[]
  write(figure: number): string
}

/** Of the row of dates below all sections. */
const datesHeight = 22
const studyHeight = 64
/** Half of the height of a text with some air. */
export const half = 7

/** The candles with the studies that lie on them, then each of the others. Many of those share the lower half. */
export function sectionsOf(sheet: Sheet, height: number): [candles: Section, ...studies: Section[]] {
  const below = sheet.studies.filter(({ study }) => !study.isMain)
  const bottom = height - datesHeight
  const each = Math.min(studyHeight, bottom / 2 / below.length)
  const top = bottom - each * below.length
  return [
    candleSection(sheet, top),
    ...below.map((studied, at) => studySection(sheet, studied, top + at * each, top + (at + 1) * each)),
  ]
}

/** Studies may leave the picture; they never make the candles small. Nor does their legend, which stands above them. */
function candleSection(sheet: Sheet, bottom: number): Section {
  const { candles, first, end, decimals } = sheet
  const studies = sheet.studies.filter(({ study }) => study.isMain)
  // The newest figures decide on the room for the legend, so that nothing moves while the user reads others.
  const newest = candles.length - 1
  const legendHeight = (isBrief: boolean) => {
    const rows = mainWords(sheet, studies, newest, isBrief).map((words) => rowsOf(sheet, words))
    return (rows.reduce((sum, each) => sum + each, 1) + 1) * row + half
  }
  const isBrief = legendHeight(false) > bottom / 2
  const prices = candles.slice(first, end).flatMap(({ high, low }) => [high, low])
  const scale = scaleFor(
    prices,
    Math.min(legendHeight(isBrief), bottom / 2),
    bottom - row - half,
    10 ** -decimals,
  )
  return {
    top: 0,
    bottom,
    hasCandles: true,
    studies,
    isBrief,
    scale,
    ticks: ticksOf(scale, half, bottom - half, 28, decimals),
    write: (price) => priceText(price, decimals),
  }
}

function studySection(sheet: Sheet, studied: Studied, top: number, bottom: number): Section {
  const { study, lines } = studied
  const { first, end, decimals } = sheet
  const hasBars = study.figures.some(({ kind }) => kind === 'bars' || kind === 'volume')
  const figures = lines.flatMap((line) => line.slice(first, end))
  const scale = scaleFor(
    hasBars ? [0, ...figures] : figures,
    top + Math.min(1.5 * row, (bottom - top) / 3),
    bottom - 4,
    10 ** -decimals,
  )
  return {
    top,
    bottom,
    hasCandles: false,
    studies: [studied],
    scale,
    ticks: ticksOf(scale, top + half, bottom - half, 22, 12),
    write: (figure) => figureText(study, figure, decimals),
  }
}
