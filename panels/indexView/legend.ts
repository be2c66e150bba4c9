import { utils, type CandleTooltipLegendsCustomCallback, type Chart } from 'klinecharts'
import { candlePane, faces, legendLooks } from './looks'

/** Height of a row of figures above the drawing, in pixels. */
export const legendRow = 14
/** Above the highest candle stand its mark and some air. */
const marks = 2 * legendRow

/** Open, high, low and close, where people don't know them by the English letters. */
const letters: Record<string, string> = {
  zh: '开高低收',
  'zh-TW': '開高低收',
  'ja-JP': '始高安終',
  'ko-KR': '시고저종',
}

/** Zeros from which on they are counted instead of written: "0.0{6}58". */
export const foldedZeros = 5

const priceText = (chart: Chart, price: number) =>
  utils.formatFoldDecimal(
    utils.formatThousands(price.toFixed(chart.getSymbol()?.pricePrecision), ','),
    foldedZeros,
  )

/** The prices of one candle and its change in percent, in the page's language and always in one row. */
export const candleLegend =
  (chart: Chart): CandleTooltipLegendsCustomCallback =>
  ({ prev, current }, { priceMark }) => {
    if (!current) return []
    const [open, high, low, close] = letters[document.documentElement.lang] ?? 'OHLC'
    const change = prev ? Math.round(1e4 * (current.close / prev.close - 1)) / 100 || 0 : 0
    const { upColor, downColor } = priceMark.last
    const prices = [
      { title: `${open}\u2009`, value: priceText(chart, current.open) },
      { title: `${high}\u2009`, value: priceText(chart, current.high) },
      { title: `${low}\u2009`, value: priceText(chart, current.low) },
      { title: `${close}\u2009`, value: priceText(chart, current.close) },
    ]
    const percent = `${change < 0 ? '' : '+'}${change.toFixed(2)}%`
    const all = [...prices, { title: '', value: { text: percent, color: change < 0 ? downColor : upColor } }]
    // A market that never sleeps opens where it has closed, so that is the first to go.
    const choices = [all, all.slice(1), prices.slice(1)]
    const isOneRow = (figures: typeof all) => rowsOf(figures.map(widthOfFigure), roomOf(chart)) === 1
    return choices.find(isOneRow) ?? prices.slice(1)
  }

/** The height that the candles leave to their own figures, to those of each study among them, and to their marks. */
export function legendHeight(chart: Chart): number {
  const price = priceText(chart, chart.getDataList().at(-1)?.close ?? 0)
  const room = roomOf(chart)
  const rows = chart.getIndicators({ paneId: candlePane }).map(({ shortName, figures }) => {
    const name = shortName ? [widthOf(shortName)] : []
    return rowsOf([...name, ...figures.map(({ title = '' }) => widthOf(title + price))], room)
  })
  return rows.reduce((sum, each) => sum + each, 1) * legendRow + marks
}

const roomOf = (chart: Chart) =>
  (chart.getSize(candlePane, 'main')?.width ?? Infinity) - legendLooks.offsetLeft

/** How many rows such figures take, which are written one after the other as words on a page. */
export function rowsOf(widths: readonly number[], room: number): number {
  let [rows, x] = [1, 0]
  for (const width of widths) {
    if (x > 0 && x + width + legendLooks.marginRight > room) [rows, x] = [rows + 1, 0]
    x += width + legendLooks.marginRight
  }
  return rows
}

const widthOfFigure = ({ title, value }: { title: string; value: string | { text: string } }) =>
  widthOf(title + (typeof value === 'string' ? value : value.text))

let pen: CanvasRenderingContext2D | null | undefined

/** All digits are equally wide, so in the frames of a moving chart there is hardly ever anything to measure. */
const widths = new Map<string, number>()

function widthOf(text: string): number {
  const shape = text.replace(/\d/g, '0')
  const width = widths.get(shape) ?? measure(shape)
  widths.set(shape, width)
  return width
}

function measure(text: string): number {
  if (!pen) {
    pen = document.createElement('canvas').getContext('2d')
    if (pen) pen.font = `${legendLooks.size}px ${faces()}`
  }
  return pen?.measureText(text).width ?? 0
}
