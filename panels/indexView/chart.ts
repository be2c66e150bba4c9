import { renewed, type Candle, type MarketType, type Series } from './candles'
import { openFeed, type Feed } from './datafeed'
import type { Drawing } from './drawing'
import { openExchange } from './exchange'
import { intervalOf } from './intervals'
import { trendOf } from './looks'
import type { Studied } from './sheet'
import { studyOf, type Study } from './studies'
import { clockOf } from './times'

export interface ChartStart {
  pair: string
  market: MarketType
  priceScale: number
  /** As the native page calls it. */
  interval: string | null
  /** Of the exchange. */
  address: string
  /** The studies that were there go when live candles begin. */
  clearsStudies: boolean
  theme: number
  timezone: string
  language: string
}

/** What the page hears: something for the native page, or that the candles on show aren't the wanted ones yet. */
export type News = { action: string; list?: object[] } | { waitsFor: 'pair' | 'interval' }

/** With so few candles left before those on show, it is time for older ones; studies may want more. */
const soonAtTheEnd = 100

interface ChartStudy extends Studied {
  id: string
  /** By which a native page has asked for it; the chart's own has none. */
  key?: string
}

export type CandleChart = ReturnType<typeof openChart>

/** The chart of one pair, which may change, with its studies. */
export function openChart(drawing: Drawing, start: ChartStart, tell: (news: News) => void) {
  const series: Series = { pair: start.pair, market: start.market, interval: intervalOf(start.interval) }
  const exchange = openExchange(start.address)
  let candles: readonly Candle[] = []
  let first: readonly Candle[] = []
  let studies: readonly ChartStudy[] = []
  let lastId = 0
  drawing.show({
    decimals: start.priceScale,
    clock: clockOf(start.timezone),
    language: start.language,
    trend: trendOf(start.theme),
  })
  addStudy(studyOf('Volume'))
  tell({ waitsFor: 'pair' })
  let feed = follow()

  function follow(): Feed {
    return openFeed({ ...series }, exchange, {
      begin(next) {
        drawing.show({ length: series.interval.length })
        drawing.restart()
        first = next
        showCandles(next)
      },
      prepend: (older) => showCandles([...older, ...candles]),
      update(news) {
        const next = renewed(candles, news)
        drawing.grow(next.length - candles.length)
        showCandles(next)
      },
      isMoving: drawing.isMoving,
      subscribed() {
        tell({ action: 'subscriber' })
        if (start.clearsStudies) showStudies([])
      },
      failed: () => tell({ action: 'failed' }),
      outdated: startOver,
    })
  }

  function startOver(): void {
    feed.end()
    feed = follow()
  }

  function showCandles(next: readonly Candle[]): void {
    candles = next
    if (!first.length) first = candles
    drawing.show({ candles })
    showStudies(studies.map((each) => ({ ...each, lines: each.study.calculate(candles, first) })))
  }

  function showStudies(next: readonly ChartStudy[]): void {
    studies = next
    drawing.show({ studies })
  }

  function addStudy(study: Study | undefined, key?: string): void {
    if (!study) return
    const id = `study${++lastId}`
    showStudies([...studies, { id, key, study, lines: study.calculate(candles, first) }])
  }

  return {
    /** The user sees this candle and those behind it. */
    reach(candle: number): void {
      const wanted = Math.max(soonAtTheEnd, ...studies.map(({ study }) => study.past ?? 0))
      if (candle < wanted) feed.fetchOlder()
    },

    showPair(pair: string, market: MarketType, decimals: number): void {
      drawing.show({ decimals })
      if (pair === series.pair && market === series.market) return
      if (market !== series.market) tell({ action: 'loading' })
      tell({ waitsFor: 'pair' })
      Object.assign(series, { pair, market })
      first = []
      showCandles([])
      startOver()
    },
    showInterval(name: string): void {
      if (intervalOf(name) === series.interval) return
      series.interval = intervalOf(name)
      if (candles.length) tell({ waitsFor: 'interval' })
      startOver()
    },
    refresh: () => feed.refresh(),
    /** The user hasn't seen the chart for a while. */
    rest: () => exchange.rest(),
    /** After that, after a sleep, or a time without network. */
    wake(): void {
      exchange.reconnect()
      feed.refresh()
    },
    /** The app talks to the exchange at another address now. */
    changeLine(address: string): void {
      exchange.moveTo(address)
      feed.refresh()
    },
    setTheme: (theme: number) => drawing.show({ trend: trendOf(theme) }),
    setLanguage: (language: string) => drawing.show({ language }),

    createStudy(key: string): void {
      if (!studies.some((each) => each.key === key)) addStudy(studyOf(key), key)
    },
    removeStudy: (key: string) => showStudies(studies.filter((each) => each.key !== key)),
    removeAllStudies: () => showStudies([]),
    getAllStudies(): void {
      const list = studies.map(({ id, study }) => ({ id, name: study.name }))
      tell({ action: 'getAllStudies', list })
    },
    getAllStudiesChartMap(): void {
      const list = studies.flatMap(({ id, key }) => (key ? [{ name: key, id }] : []))
      tell({ action: 'getAllStudiesChartMap', list })
    },
  }
}
