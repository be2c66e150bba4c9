import '@common/styles/tokens.css'
import './page.css'
import { expose, installPageScript, post, whenReady } from '@kit/page'
import type { Chart } from 'klinecharts'
import type { MarketType } from './candles'
import { openCandleChart, type CandleChart } from './candleChart'
import { openDrawing } from './drawing'

/** The page that draws candles for a native page, which leads it by calling these functions. */

installPageScript()

const element = document.getElementById('chart') ?? document.body
let drawing: Chart | undefined
/** It takes a moment, so it is made ahead while nobody waits. */
const openedDrawing = () => (drawing ??= openDrawing(element))

/** The chart reads it whenever it draws. */
const setLanguage = (locale: string) => (document.documentElement.lang = locale.replace('_', '-'))

let begin: (chart: CandleChart) => void
const started = new Promise<CandleChart>((resolve) => (begin = resolve))

/** What is asked for before there is a chart waits for it. */
const onChart = <Values extends unknown[]>(
  name: string,
  step: (chart: CandleChart, ...values: Values) => void,
) => expose(name, (...values: Values) => void started.then((chart) => step(chart, ...values)))

expose(
  'init',
  (
    market: MarketType = 'spot',
    priceScale = 2,
    address = '',
    clearsStudies = false,
    parameters = '',
    _poolAddress = '',
    _chainId: unknown = 1,
    theme = 1,
  ) => {
    history.replaceState(null, '', `?${parameters}`)
    const given = new URLSearchParams(parameters)
    setLanguage(given.get('locale') ?? '')
    const chart = openCandleChart(
      element,
      openedDrawing(),
      {
        pair: given.get('symbol') ?? '',
        interval: given.get('interval'),
        timezone: given.get('timezone') ?? '',
        market,
        priceScale,
        address,
        theme,
      },
      {
        loading: () => post({ action: 'loading' }),
        failed: () => post({ action: 'failed' }),
        subscribed() {
          post({ action: 'subscriber' })
          if (clearsStudies) chart.removeAllStudies()
        },
      },
    )
    begin(chart)
  },
)
onChart('setSymbol', (chart, pair: string, market: MarketType, priceScale: string | number = '') =>
  chart.showPair(pair, market, priceScale === '' ? 4 : Number(priceScale)),
)
onChart('changeInterval', (chart, name: string) => chart.showInterval(name))
onChart('changeLine', (chart, address: string) => chart.changeLine(address))
onChart('resetData', (chart) => chart.refresh())
onChart('switchTheme', (chart, theme: number) => chart.setTheme(theme))
expose('setLanguage', setLanguage)
onChart('createStudy', (chart, key: string) => chart.createStudy(key))
onChart('removeStudy', (chart, key: string) => chart.removeStudy(key))
onChart('removeAllStudies', (chart) => chart.removeAllStudies())
onChart('getAllStudies', (chart) => post({ action: 'getAllStudies', list: chart.studies() }))
onChart('getAllStudiesChartMap', (chart) =>
  post({ action: 'getAllStudiesChartMap', list: chart.createdStudies() }),
)

whenReady(() => {
  post({ action: 'ready' })
  setTimeout(openedDrawing)
})

/** A shorter absence breaks no connection. */
const shortAbsence = 10_000
let hiddenSince = Infinity
const wake = () => void started.then((chart) => chart.wake())
addEventListener('online', wake)
document.addEventListener('visibilitychange', () => {
  if (document.hidden) hiddenSince = Date.now()
  else if (Date.now() - hiddenSince > shortAbsence) wake()
})
