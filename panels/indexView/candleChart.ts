import type { MarketType, Series } from './candles'
import { createDatafeed, type FeedListener } from './datafeed'
import { candlePane, fitLegend, openDrawing } from './drawing'
import { openExchange } from './exchange'
import { intervalOf } from './intervals'
import { candleColours, candleLegend } from './looks'
import { nameOf, studyOf } from './studies'

export interface ChartStart {
  pair: string
  market: MarketType
  priceScale: number
  /** As the native page calls it. */
  interval: string | null
  /** Of the exchange. */
  address: string
  theme: number
  locale: string
  timezone: string
}

export interface ChartListener extends Pick<FeedListener, 'subscribed' | 'failed'> {
  /** The other market's candles are on their way. */
  loading(): void
}

/** With so few candles left before the ones on show, it is time for older ones. */
const soonAtTheEnd = 100

export type CandleChart = ReturnType<typeof openCandleChart>

/** The chart of one pair, which may change, with its studies. */
export function openCandleChart(element: HTMLElement, start: ChartStart, listener: ChartListener) {
  const drawing = openDrawing(element, start.timezone)
  const series: Series = { pair: '', market: start.market, interval: intervalOf(start.interval) }
  const exchange = openExchange(start.address)
  const feed = createDatafeed(exchange, () => ({ ...series }), {
    failed: listener.failed,
    outdated: () => drawing.resetData(),
    subscribed() {
      delete element.dataset.waiting
      listener.subscribed()
    },
  })
  /** The studies that were asked for by key, with their ids. */
  const created = new Map<string, string>()

  function showPair(pair: string, market: MarketType, priceScale: number): void {
    if (market !== series.market) listener.loading()
    if (pair !== series.pair || market !== series.market) element.dataset.waiting = 'pair'
    Object.assign(series, { pair, market })
    element.dataset.pair = pair
    drawing.setSymbol({ ticker: pair, pricePrecision: priceScale, volumePrecision: 4 })
    fitFigures()
  }

  /** This one's figures are differences of prices, which the drawing doesn't know. */
  const fitFigures = () =>
    drawing.overrideIndicator({ name: 'MACD', precision: drawing.getSymbol()?.pricePrecision ?? 2 })

  function createStudy(key: string): void {
    const study = studyOf(key)
    if (!study || created.has(key)) return
    const { indicator, isMain } = study
    // Most figures say by themselves what they are, so a study needs no name in front of them.
    const named = { shortName: '', ...indicator, ...(isMain && { paneId: candlePane }) }
    const id = drawing.createIndicator(named, isMain)
    if (id) created.set(key, id)
    fitFigures()
    fitLegend(drawing)
  }

  drawing.setStyles(candleColours(start.theme))
  drawing.setStyles(candleLegend(start.locale))
  createStudy('Volume')
  created.clear() // the chart's own
  drawing.setPeriod(series.interval)
  showPair(start.pair, start.market, start.priceScale)
  drawing.setDataLoader(feed) // asks for the first candles
  drawing.subscribeAction('onVisibleRangeChange', () => {
    if (drawing.getVisibleRange().from < soonAtTheEnd) feed.fetchOlder()
  })

  return {
    showPair,
    showInterval(name: string): void {
      if (intervalOf(name) === series.interval) return
      series.interval = intervalOf(name)
      element.dataset.waiting ??= 'interval'
      drawing.setPeriod(series.interval)
    },
    refresh: feed.refresh,
    /** After a sleep, or a time without network. */
    wake(): void {
      exchange.reconnect()
      feed.refresh()
    },
    setTheme: (theme: number) => drawing.setStyles(candleColours(theme)),
    setLanguage: (locale: string) => drawing.setStyles(candleLegend(locale)),

    createStudy,
    removeStudy(key: string): void {
      const id = created.get(key)
      if (id && created.delete(key)) drawing.removeIndicator({ id })
      fitLegend(drawing)
    },
    removeAllStudies(): void {
      created.clear()
      drawing.removeIndicator()
      fitLegend(drawing)
    },
    studies: () => drawing.getIndicators().map(({ id, name }) => ({ id, name: nameOf(name) })),
    createdStudies: () => Array.from(created, ([name, id]) => ({ name, id })),
  }
}
