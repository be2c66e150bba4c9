import { numberFormat } from '@common/numbers'
import {
  init,
  utils,
  type AxisCreateRangeCallback,
  type AxisCreateTicksCallback,
  type Chart,
  type FormatDate,
} from 'klinecharts'
import { candleLegend, foldedZeros, legendHeight, legendRow } from './legend'
import { candleColours, candlePane, chartLooks } from './looks'
import { studyOf } from './studies'
import { shareTouches } from './touch'

/** Of a study below the candles. */
const studyHeight = 64

/** A chart without candles: how it looks, and how it answers to fingers. */
export function openDrawing(element: HTMLElement): Chart {
  const chart = init(element, {
    timezone: 'Asia/Shanghai',
    styles: chartLooks(),
    formatter: { formatDate: writeDate, formatBigNumber: writeVolume },
    decimalFold: { threshold: foldedZeros },
    hotkey: { enabled: false },
    layout: {
      pane: { height: studyHeight, minHeight: 40, dragEnabled: false },
      yAxis: { scrollZoomEnabled: false, gap: gapOf(studyHeight, 1.5 * legendRow, 4) },
    },
  })
  if (!chart) throw new Error('there is no room for a chart')
  keepSize(chart.getDom())
  drawLess(chart)
  chart.setBarSpace(7)
  chart.setOffsetRightDistance(24)
  chart.overrideYAxis({ paneId: candlePane, createRange: rangeOfCandles, createTicks: exactTicks(chart) })
  chart.setStyles(candleColours(1))
  chart.setStyles({ candle: { tooltip: { legend: { template: candleLegend(chart) } } } })
  addStudy(chart, 'Volume')
  shareTouches(element)
  return chart
}

/** A page that is hidden has no size, and a drawing without one never recovers: it keeps the last that it had. */
function keepSize(box: HTMLElement | null): void {
  if (!box) return
  for (const side of ['clientWidth', 'clientHeight'] as const) {
    let last = 0
    Object.defineProperty(box, side, {
      get: () => (last = Reflect.get(Element.prototype, side, box) || last),
    })
  }
}

/** The two layers of a drawing, as the chart numbers them. On the upper one are figures and the cross of a finger. */
const [lowerLayer, bothLayers] = [0, 4]

/** A finger that moves the candles changes nothing on the upper layer: half of the work of each frame is left out. */
function drawLess(chart: Chart): void {
  const draw: unknown = Reflect.get(chart, 'updatePane')
  if (typeof draw !== 'function') return
  let isFinger = false
  let hasMoved = false
  const note = ({ pointerType }: PointerEvent) => (isFinger = pointerType === 'touch')
  addEventListener('pointerdown', note, { capture: true, passive: true })
  chart.subscribeAction('onScroll', () => (hasMoved = isFinger))
  Reflect.set(chart, 'updatePane', (layer: number, pane?: string) => {
    draw.call(chart, hasMoved && layer === bothLayers ? lowerLayer : layer, pane)
    hasMoved = false
  })
}

/** Of small volumes every digit counts. */
const writeVolume = (volume: string | number) =>
  numberFormat(volume, {
    average: true,
    thousandSeparated: false,
    decimals: Math.abs(Number(volume)) < 1 ? 4 : 2,
  })

/** The same few dates are written in every frame, and each takes its time. */
const dates = new Map<string, string>()
const writeDate: FormatDate = ({ dateTimeFormat, timestamp, template }) => {
  const key = template + timestamp
  const date = dates.get(key) ?? utils.formatDate(dateTimeFormat, timestamp, template)
  dates.set(key, date)
  return date
}

/** Answers its id; nothing for a study that there isn't. */
export function addStudy(chart: Chart, key: string): string | null {
  const study = studyOf(key)
  if (!study) return null
  const { indicator, isMain } = study
  // Most figures say by themselves what they are, so a study needs no name in front of them.
  const named = { shortName: '', ...indicator, ...(isMain && { paneId: candlePane }) }
  const id = chart.createIndicator(named, isMain)
  fitPrecision(chart)
  fitLegend(chart)
  return id
}

export function removeStudies(chart: Chart, id?: string): void {
  chart.removeIndicator({ id })
  fitLegend(chart)
}

/** The figures of this study are differences of prices, which the chart doesn't know. */
export const fitPrecision = (chart: Chart) =>
  chart.overrideIndicator({ name: 'MACD', precision: chart.getSymbol()?.pricePrecision ?? 2 })

/** Keeps the candles below the figures above them. */
export function fitLegend(chart: Chart): void {
  const height = chart.getSize(candlePane, 'main')?.height
  const gap = gapOf(height || 300, legendHeight(chart), legendRow)
  chart.overrideYAxis({ paneId: candlePane, gap })
}

/** The chart takes room above and below a drawing as a part of the drawing, and not of all that there is. */
function gapOf(height: number, top: number, bottom: number) {
  const part = height / Math.max(height - top - bottom, height / 4)
  return { top: top * part, bottom: bottom * part }
}

/** Between the smallest steps of a price that hardly moves there are no others to be named. */
const exactTicks =
  (chart: Chart): AxisCreateTicksCallback =>
  ({ defaultTicks }) => {
    const decimals = chart.getSymbol()?.pricePrecision ?? 2
    return defaultTicks.filter(({ value }) => Number(Number(value).toFixed(decimals)) === Number(value))
  }

/** Studies may leave the picture; they never make the candles small. */
const rangeOfCandles: AxisCreateRangeCallback = ({ chart, defaultRange }) => {
  const { realFrom: first, realTo: end } = chart.getVisibleRange()
  const candles = chart.getDataList().slice(Math.max(first, 0), end)
  if (!candles.length) return defaultRange
  const realFrom = Math.min(...candles.map(({ low }) => low))
  const realTo = Math.max(...candles.map(({ high }) => high))
  return { ...defaultRange, realFrom, realTo, realRange: realTo - realFrom }
}
