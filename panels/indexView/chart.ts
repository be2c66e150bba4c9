/*
 * Holds the state of one chart: the chosen series, its candles and the studies calculated from
 * them. A feed delivers first, older and live candles; each change replaces the list, recalculates
 * the studies and goes to the drawing. Choosing another pair or interval closes the feed and opens
 * a new one on the same exchange connection. The emit callback tells the native page when the
 * chart waits, has loaded or has failed, and answers its questions about studies.
 */
import { mergeCandles, type Candle, type MarketType, type Series } from './candles'
import { openFeed, type Feed } from './datafeed'
import type { Drawing } from './drawing'
import { openExchange } from './exchange'
import { findInterval } from './intervals'
import { trendColours } from './styles'
import type { CalculatedStudy } from './drawContext'
import { findStudy, type Study } from './studies'
import { createClock } from './times'

export interface ChartStart {
  pair: string
  market: MarketType
  priceScale: number
  interval: string | null
  address: string
  /** Removes all studies when live candles begin. */
  clearsStudies: boolean
  theme: number
  timezone: string
  language: string
}

/** `waitingFor`: the chart doesn't show the chosen candles yet. */
export type ChartEvent = { action: string; list?: object[] } | { waitingFor: 'pair' | 'interval' }

/** Older candles are loaded when fewer than this are left before the visible ones. Studies may need more. */
const minOlderCandles = 100

interface ChartStudy extends CalculatedStudy {
  id: string
  /** The native page's name for it. The chart's own study has none. */
  key?: string
}

export type CandleChart = ReturnType<typeof openChart>

export function openChart(drawing: Drawing, start: ChartStart, emit: (event: ChartEvent) => void) {
  // This object changes in place when the user chooses another pair or interval.
  const series: Series = { pair: start.pair, market: start.market, interval: findInterval(start.interval) }
  const exchange = openExchange(start.address)
  let candles: readonly Candle[] = []
  // The candles that the current series started with. Studies get them beside the full list, and
  // they stay the same when older candles are put in front.
  let firstCandles: readonly Candle[] = []
  let studies: readonly ChartStudy[] = []
  let lastId = 0
  drawing.update({
    decimals: start.priceScale,
    clock: createClock(start.timezone),
    language: start.language,
    trendColours: trendColours(start.theme),
  })
  // The chart's own study is added before candles exist, so its lines start from an empty list and
  // are calculated again with the first load.
  addStudy(findStudy('Volume'))
  emit({ waitingFor: 'pair' })
  let feed = subscribe()

  function subscribe(): Feed {
    // The feed gets a copy, so a later change of the series can't redirect requests of a feed that
    // is already open.
    return openFeed({ ...series }, exchange, {
      onFirstCandles(next) {
        // Set here and not in showInterval, because candles of the previous interval stay visible
        // until this moment.
        drawing.update({ candleMs: series.interval.maxCandleMs })
        drawing.showNewest()
        // Must come before showCandles, which calculates the studies with it.
        firstCandles = next
        showCandles(next)
      },
      onOlderCandles: (older) => showCandles([...older, ...candles]),
      onCandles(event) {
        const next = mergeCandles(candles, event)
        // Counts just the candles that are new to the list: an update of the last candle gives 0,
        // and one that also brings the next candle gives 1.
        drawing.addCandles(next.length - candles.length)
        showCandles(next)
      },
      isMoving: drawing.isMoving,
      // The feed calls this after the first load and again after each catch-up, so one feed can
      // cause several of these events.
      onSubscribed() {
        emit({ action: 'subscriber' })
        if (start.clearsStudies) showStudies([])
      },
      onFailed: () => emit({ action: 'failed' }),
      onOutdated: restart,
    })
  }

  // Closing comes first, so that answers still on their way to the old feed can't reach the new
  // series.
  function restart(): void {
    feed.close()
    feed = subscribe()
  }

  function showCandles(next: readonly Candle[]): void {
    candles = next
    // Applies when the first load brought no candles: the first list with content then takes its
    // place.
    if (!firstCandles.length) firstCandles = candles
    drawing.update({ candles })
    // Spreading each item keeps its id and key while its lines are replaced.
    showStudies(studies.map((item) => ({ ...item, lines: item.study.calculate(candles, firstCandles) })))
  }

  function showStudies(next: readonly ChartStudy[]): void {
    studies = next
    drawing.update({ studies })
  }

  function addStudy(study: Study | undefined, key?: string): void {
    if (!study) return
    // The counter only grows, so the id of a removed study isn't given to another one.
    const id = `study${++lastId}`
    showStudies([...studies, { id, key, study, lines: study.calculate(candles, firstCandles) }])
  }

  return {
    loadBefore(candle: number): void {
      // With a study that looks back 250 candles, loading starts when fewer than 250 are left;
      // without one, at fewer than 100.
      const minOlder = Math.max(minOlderCandles, ...studies.map(({ study }) => study.lookback ?? 0))
      // The feed ignores this while it loads older candles or has none left, so calling it on
      // every movement is fine.
      if (candle < minOlder) feed.fetchOlder()
    },

    showPair(pair: string, market: MarketType, decimals: number): void {
      // Comes before the early return, since the decimals may change for the same pair.
      drawing.update({ decimals })
      if (pair === series.pair && market === series.market) return
      if (market !== series.market) emit({ action: 'loading' })
      emit({ waitingFor: 'pair' })
      Object.assign(series, { pair, market })
      // Cleared before showCandles, or the studies would be calculated with candles of the
      // previous pair.
      firstCandles = []
      showCandles([])
      restart()
    },
    showInterval(name: string): void {
      // Compares objects, not names: two names with the same interval object cause no reload.
      if (findInterval(name) === series.interval) return
      series.interval = findInterval(name)
      // Without candles on screen, for example while a new pair loads, the earlier event for the
      // pair still stands.
      if (candles.length) emit({ waitingFor: 'interval' })
      restart()
    },
    refresh: () => feed.refresh(),
    pause: () => exchange.pause(),
    /** Reconnects after `pause`, a sleep of the phone, or a time without network. */
    resume(): void {
      exchange.reconnect()
      // Loads what was missed since the newest candle, and ends a running wait between retries.
      feed.refresh()
    },
    changeLine(address: string): void {
      exchange.changeLine(address)
      feed.refresh()
    },
    setTheme: (theme: number) => drawing.update({ trendColours: trendColours(theme) }),
    setLanguage: (language: string) => drawing.update({ language }),

    createStudy(key: string): void {
      // The chart's own study has no key, so it never counts as a duplicate here.
      if (!studies.some((item) => item.key === key)) addStudy(findStudy(key), key)
    },
    removeStudy: (key: string) => showStudies(studies.filter((item) => item.key !== key)),
    removeAllStudies: () => showStudies([]),
    getAllStudies(): void {
      const list = studies.map(({ id, study }) => ({ id, name: study.name }))
      emit({ action: 'getAllStudies', list })
    },
    getAllStudiesChartMap(): void {
      // Studies without a key are left out, so the chart's own never appears in this list.
      const list = studies.flatMap(({ id, key }) => (key ? [{ name: key, id }] : []))
      emit({ action: 'getAllStudiesChartMap', list })
    },
  }
}
