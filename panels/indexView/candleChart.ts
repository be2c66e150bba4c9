import type { Chart } from 'klinecharts'
import type { MarketType, Series } from './candles'
import { createDatafeed, type FeedListener } from './datafeed'
import { addStudy, fitLegend, fitPrecision, removeStudies } from './drawing'
import { openExchange } from './exchange'
import { intervalOf } from './intervals'
import { candleColours } from './looks'
import { nameOf } from './studies'
import { watchMoves } from './touch'

export interface ChartStart {
  pair: string
  market: MarketType
  priceScale: number
  /** As the native page calls it. */
  interval: string | null
  /** Of the exchange. */
  address: string
  theme: number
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
export function openCandleChart(
  element: HTMLElement,
  drawing: Chart,
  start: ChartStart,
  listener: ChartListener,
) {
  const series: Series = { pair: '', market: start.market, interval: intervalOf(start.interval) }
  const exchange = openExchange(start.address)
  const feed = createDatafeed(exchange, () => ({ ...series }), {
    isMoving: watchMoves(drawing, element),
    failed: listener.failed,
    outdated: () => drawing.resetData(),
    subscribed() {
      delete element.dataset.waiting
      fitLegend(drawing)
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
    fitPrecision(drawing)
  }

  let shownTheme = 1
  function setTheme(theme: number): void {
    if (theme !== shownTheme) drawing.setStyles(candleColours(theme))
    shownTheme = theme
  }

  // Whatever is so already costs no time that the candles need.
  if (start.timezone !== drawing.getTimezone()) drawing.setTimezone(start.timezone)
  setTheme(start.theme)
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
    /** The app talks to the exchange at another address now. */
    changeLine(address: string): void {
      exchange.moveTo(address)
      feed.refresh()
    },
    setTheme,

    createStudy(key: string): void {
      const id = created.has(key) ? null : addStudy(drawing, key)
      if (id) created.set(key, id)
    },
    removeStudy(key: string): void {
      const id = created.get(key)
      if (id && created.delete(key)) removeStudies(drawing, id)
    },
    removeAllStudies(): void {
      created.clear()
      removeStudies(drawing)
    },
    studies: () => drawing.getIndicators().map(({ id, name }) => ({ id, name: nameOf(name) })),
    createdStudies: () => Array.from(created, ([name, id]) => ({ name, id })),
  }
}
