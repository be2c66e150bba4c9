/*
 * Splits the height of the chart into a section for the candles and one for each study below them,
 * and gives each its own scale, ticks and number format. `layOutSections` settles the edges first,
 * since the scales depend on them. The scales are fitted to the candles from `first` to `end`, so
 * they change as the view moves.
 */
import { formatPrice } from './formatting'
import { formatStudyValue, candleStudyLegends, legendRows } from './legend'
import { rowHeight } from './styles'
import { fitScale, findTicks, type Scale } from './scale'
import type { DrawContext, CalculatedStudy } from './drawContext'

export interface Section {
  top: number
  bottom: number
  hasCandles: boolean
  studies: readonly CalculatedStudy[]
  /** The legend shows only the names of the studies. */
  isBrief?: boolean
  /**
   * Its `top` and `bottom` lie inside those of the section, which leaves room for the legend above
   * the highest value.
   */
  scale: Scale
  ticks: readonly number[]
  format(value: number): string
}

const datesHeight = 22
const studyHeight = 64
export const halfTextHeight = 7

/** The studies below the candles share at most half of the height. */
export function layOutSections(
  context: DrawContext,
  height: number,
): [candles: Section, ...studies: Section[]] {
  const below = context.studies.filter(({ study }) => !study.isOnCandles)
  const bottom = height - datesHeight
  // With a height of 322, `bottom` is 300 and three studies get min(64, 50) = 50 pixels each, so
  // the candles end at 150. Without studies the division gives Infinity, 64 remains, and the
  // candles take everything above the dates.
  const sectionHeight = Math.min(studyHeight, bottom / 2 / below.length)
  const top = bottom - sectionHeight * below.length
  return [
    candleSection(context, top),
    ...below.map((study, index) =>
      studySection(context, study, top + index * sectionHeight, top + (index + 1) * sectionHeight),
    ),
  ]
}

/** The scale fits only the candles: studies on them may leave the section. */
function candleSection(context: DrawContext, bottom: number): Section {
  const { candles, first, end, decimals } = context
  const studies = context.studies.filter(({ study }) => study.isOnCandles)
  // The newest values determine the legend's height, so that nothing jumps while the crosshair moves.
  const newest = candles.length - 1
  const legendHeight = (isBrief: boolean) => {
    const rows = candleStudyLegends(context, studies, newest, isBrief).map((texts) =>
      legendRows(context, texts),
    )
    // The sum starts at one and gets one more, so legends of three rows take (3 + 2) * 14 + 7 = 77
    // pixels.
    return (rows.reduce((sum, sectionHeight) => sum + sectionHeight, 1) + 1) * rowHeight + halfTextHeight
  }
  // Names alone are shown once the full legend would cover more than half of the section. The
  // scale's top is capped at that half too, in case even the brief legend is taller.
  const isBrief = legendHeight(false) > bottom / 2
  // If no candles are visible the list is empty, and `fitScale` falls back to a range from 0 to 1.
  const prices = candles.slice(first, end).flatMap(({ high, low }) => [high, low])
  const scale = fitScale(
    prices,
    Math.min(legendHeight(isBrief), bottom / 2),
    bottom - rowHeight - halfTextHeight,
    10 ** -decimals,
  )
  return {
    top: 0,
    bottom,
    hasCandles: true,
    studies,
    isBrief,
    scale,
    ticks: findTicks(scale, halfTextHeight, bottom - halfTextHeight, 28, decimals),
    format: (price) => formatPrice(price, decimals),
  }
}

function studySection(
  context: DrawContext,
  calculated: CalculatedStudy,
  top: number,
  bottom: number,
): Section {
  const { study, lines } = calculated
  const { first, end, decimals } = context
  const hasBars = study.plots.some(({ kind }) => kind === 'bars' || kind === 'volume')
  // NaN values may stay in the list: `fitScale` compares with < and >, which are both false for
  // NaN.
  const values = lines.flatMap((line) => line.slice(first, end))
  // Bars start at zero, so zero must be on the scale even if the values are far from it. A section
  // of 64 pixels keeps 21 free at the top, a lower one a third of its height.
  const scale = fitScale(
    hasBars ? [0, ...values] : values,
    top + Math.min(1.5 * rowHeight, (bottom - top) / 3),
    bottom - 4,
    10 ** -decimals,
  )
  return {
    top,
    bottom,
    hasCandles: false,
    studies: [calculated],
    scale,
    ticks: findTicks(scale, top + halfTextHeight, bottom - halfTextHeight, 22, 12),
    format: (value) => formatStudyValue(study, value, decimals),
  }
}
