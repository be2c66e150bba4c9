import { init, type AxisCreateRangeCallback, type Chart } from 'klinecharts'
import { chartLooks } from './looks'
import { shareTouches } from './touch'

export const candlePane = 'candle_pane'

/** Height of a row of figures above the drawing, in pixels. */
const legendRow = 14

/** The empty chart: how it looks, and how it answers to fingers. */
export function openDrawing(element: HTMLElement, timezone: string): Chart {
  const chart = init(element, {
    timezone,
    styles: chartLooks(),
    decimalFold: { threshold: 5 },
    hotkey: { enabled: false },
    layout: {
      pane: { height: 64, minHeight: 40, dragEnabled: false },
      yAxis: { scrollZoomEnabled: false, gap: { top: 1.5 * legendRow, bottom: 4 } },
    },
  })
  if (!chart) throw new Error('there is no room for a chart')
  chart.setBarSpace(7)
  chart.setOffsetRightDistance(24)
  chart.overrideYAxis({ paneId: candlePane, createRange: rangeOfCandles })
  fitLegend(chart)
  shareTouches(element)
  return chart
}

/** Keeps the candles below their own figures and those of each study among them. */
export function fitLegend(chart: Chart): void {
  const rows = 1 + chart.getIndicators({ paneId: candlePane }).length
  chart.overrideYAxis({ paneId: candlePane, gap: { top: (rows + 2) * legendRow, bottom: legendRow } })
}

/** Studies may leave the picture; they never make the candles small. */
const rangeOfCandles: AxisCreateRangeCallback = ({ chart, defaultRange }) => {
  const { from, to } = chart.getVisibleRange()
  const candles = chart.getDataList().slice(from, to)
  if (!candles.length) return defaultRange
  const realFrom = Math.min(...candles.map(({ low }) => low))
  const realTo = Math.max(...candles.map(({ high }) => high))
  return { ...defaultRange, realFrom, realTo, realRange: realTo - realFrom }
}
