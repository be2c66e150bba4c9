/*
 * Builds the coloured texts that describe one candle and its studies, and writes them in rows at
 * the left of the chart. The builders return plain lists of texts, which drawLegend measures,
 * wraps and draws. Counting rows and drawing share the same layout step, so a legend that was
 * counted as one row is also drawn as one.
 */
import { formatPercent, formatPrice, formatVolume } from './formatting'
import { lineColours, rowHeight } from './styles'
import type { DrawContext, CalculatedStudy } from './drawContext'
import type { Plot, Study } from './studies'

interface LegendText {
  text: string
  colour: string
}

const leftMargin = 6
const textGap = 5

/** Open, high, low and close in the languages that don't abbreviate them as OHLC. */
const priceLetters: Record<string, string> = {
  zh: '开高低收',
  'zh-TW': '開高低收',
  'ja-JP': '始高安終',
  'ko-KR': '시고저종',
}

export function candleLegend(context: DrawContext, index: number): LegendText[] {
  const { candles, decimals, language, styles, trendColours } = context
  const [candle, previous] = [candles[index], candles[index - 1]]
  if (!candle) return []
  const { open, high, low, close } = candle
  const names = priceLetters[language] ?? 'OHLC'
  const prices = [open, high, low, close].map((price, position) => ({
    text: `${names[position]}\u2009${formatPrice(price, decimals)}`,
    colour: styles.soft,
  }))
  // Percentage with two decimals against the previous close, or against the candle's own open for
  // the first one: 101.234 after 100 gives 123.4, rounded to 123, so 1.23. The `|| 0` turns NaN
  // from 0 / 0, and negative zero, into 0.
  const change = Math.round(1e4 * (close / (previous?.close ?? open) - 1)) / 100 || 0
  const allTexts = [
    ...prices,
    { text: formatPercent(change), colour: change < 0 ? trendColours.down : trendColours.up },
  ]
  // The opening price is left out first: it is the last closing price.
  const choices = [allTexts, allTexts.slice(1), prices.slice(1)]
  // Takes the fullest choice that fits one row. If none does, the prices without the opening one
  // are used and wrap.
  return choices.find((texts) => legendRows(context, texts) === 1) ?? prices.slice(1)
}

function studyLegend(
  { decimals, styles }: DrawContext,
  { study, lines }: CalculatedStudy,
  index: number,
): LegendText[] {
  const texts = study.plots.map((plot, position) => {
    // A plot without a line, or a line too short for this index, becomes NaN and shows as a dash.
    const value = lines[position]?.[index] ?? NaN
    const text = Number.isFinite(value) ? formatStudyValue(study, value, decimals) : '–'
    return { text: `${plot.title}: ${text}`, colour: plotColour(plot, position) }
  })
  return study.label ? [{ text: study.label, colour: styles.soft }, ...texts] : texts
}

export const candleStudyLegends = (
  context: DrawContext,
  studies: readonly CalculatedStudy[],
  index: number,
  isBrief: boolean,
) =>
  isBrief
    ? [studies.flatMap(({ study }) => studyNames(study))]
    : studies.map((calculated) => studyLegend(context, calculated, index))

/**
 * A labelled study is named once, in the colour of its first plot; one without a label lists each
 * plot's title.
 */
const studyNames = ({ label, plots }: Study): LegendText[] =>
  plots
    .slice(0, label ? 1 : undefined)
    .map((plot, position) => ({ text: label ?? plot.title, colour: plotColour(plot, position) }))

export function formatStudyValue({ digits }: Study, value: number, decimals: number): string {
  if (digits === 'short') return formatVolume(value)
  return formatPrice(value, digits === 'price' ? decimals : digits)
}

export const plotColour = ({ colour }: Plot, index: number) =>
  colour ?? lineColours[index % lineColours.length] ?? ''

/**
 * Positions start at 0, without the left margin. The check `x > 0` keeps a text wider than the row
 * where it is instead of leaving an empty row above: 300 in 200 pixels stays in row 0, and the
 * next text starts row 1.
 */
export function wrapTexts(widths: readonly number[], maxWidth: number): [x: number, row: number][] {
  let [x, row] = [0, 0]
  return widths.map((width) => {
    if (x > 0 && x + width > maxWidth) [x, row] = [0, row + 1]
    const position: [number, number] = [x, row]
    x += width + textGap
    return position
  })
}

const layOut = ({ pen, width }: DrawContext, texts: readonly LegendText[]) =>
  wrapTexts(
    texts.map(({ text }) => pen.textWidth(text)),
    width - leftMargin,
  )
/**
 * Rows count from 0, so the last text's row plus one is the number; no texts give 0.
 */
const countRows = (positions: ReturnType<typeof wrapTexts>) => (positions.at(-1)?.[1] ?? -1) + 1

export const legendRows = (context: DrawContext, texts: readonly LegendText[]): number =>
  countRows(layOut(context, texts))

/** Returns the position below the legend. */
export function drawLegend(context: DrawContext, texts: readonly LegendText[], top: number): number {
  const positions = layOut(context, texts)
  for (const [index, [x, row]] of positions.entries()) {
    const { text = '', colour = '' } = texts[index] ?? {}
    context.pen.text(colour, text, leftMargin + x, top + (row + 0.5) * rowHeight)
  }
  return top + countRows(positions) * rowHeight
}
