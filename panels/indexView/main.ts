import '@common/styles/tokens.css'
import './page.css'
import { monotonicNow } from '@common/time/monotonicNow'
import { expose, fetchFiles, watchVisibility, installPageScript, post, whenReady } from '@kit/page'
import type { MarketType } from './candles'
import { watchGestures } from './gestures'
import type { ChartEvent } from './chart'
import type { ChartCommands } from './worker'
import workerFile from './worker?worker&url'

/**
 * The page that shows candles inside a native page, which controls it by these functions. The chart is drawn by a worker, so
 * that drawing and touch handling don't slow each other down.
 */

installPageScript()

const root = document.documentElement
const element = document.getElementById('chart') ?? document.body
const canvas = element.appendChild(document.createElement('canvas'))
const workerReady = startWorker()
/** Calls are queued until the worker has started. */
const call = <Command extends keyof ChartCommands>(
  command: Command,
  ...values: Parameters<ChartCommands[Command]>
) => void workerReady.then((worker) => worker.postMessage([command, ...values]))

/** Retries, because on a bad connection the file may fail to load. */
async function startWorker(): Promise<Worker> {
  await fetchFiles([workerFile]).catch(() => {})
  return new Promise((resolve) => {
    const worker = new Worker(workerFile, { type: 'module' })
    worker.onmessage = () => resolve(worker)
    worker.onerror = () => setTimeout(() => resolve(startWorker()), 2000)
  })
}

function handleEvent({ data: event }: MessageEvent<ChartEvent>): void {
  if ('waitingFor' in event) return void (element.dataset.waiting = event.waitingFor)
  if (event.action === 'subscriber') delete element.dataset.waiting
  post(event)
}

const readCssVariable = (name: string) => getComputedStyle(root).getPropertyValue(name).trim()
const offscreenCanvas = canvas.transferControlToOffscreen()
const styles = {
  ink: readCssVariable('--ink'),
  soft: readCssVariable('--ink-soft'),
  faint: readCssVariable('--ink-faint'),
  // A canvas has no tabular figures, but all digits of the first three fonts are equally wide.
  fontFamily: `'Helvetica Neue', Roboto, Arial, ${readCssVariable('--font')}`,
}
void workerReady.then((worker) => {
  worker.onmessage = handleEvent
  worker.onerror = null
  worker.postMessage(
    ['open', offscreenCanvas, styles] satisfies [string, ...Parameters<ChartCommands['open']>],
    [offscreenCanvas],
  )
})

new ResizeObserver(([change]) => {
  const { width = 0, height = 0 } = change?.contentRect ?? {}
  // A hidden page has no size; the chart keeps the last one.
  if (width && height) call('resize', { width, height, ratio: devicePixelRatio })
}).observe(element)

watchGestures(canvas, {
  hold: () => call('hold'),
  move: (by) => call('move', by),
  release: (speed) => call('release', speed),
  zoom: (factor, at) => call('zoom', factor, at),
  showCrosshair: (x, y) => call('showCrosshair', x, y),
  hideCrosshair: () => call('hideCrosshair'),
})

function showPairName(pair: string): void {
  element.style.setProperty('--pair', JSON.stringify(pair))
}

/** Sets the page's language and returns its code: "ko-KR" for "ko_KR". */
function setLanguage(locale: string): string {
  return (root.lang = locale.replace('_', '-'))
}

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
    const query = new URLSearchParams(parameters)
    const pair = query.get('symbol') ?? ''
    showPairName(pair)
    call('begin', {
      pair,
      market,
      priceScale,
      interval: query.get('interval'),
      address,
      theme,
      timezone: query.get('timezone') ?? '',
      language: setLanguage(query.get('locale') ?? ''),
      clearsStudies,
    })
  },
)
expose('setSymbol', (pair: string, market: MarketType, priceScale: string | number = '') => {
  showPairName(pair)
  call('showPair', pair, market, priceScale === '' ? 4 : Number(priceScale))
})
expose('changeInterval', (name: string) => call('showInterval', name))
expose('changeLine', (address: string) => call('changeLine', address))
expose('resetData', () => call('refresh'))
expose('switchTheme', (theme: number) => call('setTheme', theme))
expose('setLanguage', (locale: string) => call('setLanguage', setLanguage(locale)))
expose('createStudy', (key: string) => call('createStudy', key))
expose('removeStudy', (key: string) => call('removeStudy', key))
expose('removeAllStudies', () => call('removeAllStudies'))
expose('getAllStudies', () => call('getAllStudies'))
expose('getAllStudiesChartMap', () => call('getAllStudiesChartMap'))

whenReady(() => post({ action: 'ready' }))

/** The chart keeps its connection when it is hidden for less than this. */
const shortAbsenceMs = 10_000
let hiddenAt = Infinity
let pauseTimer: ReturnType<typeof setTimeout> | undefined
addEventListener('online', () => {
  if (hiddenAt === Infinity) call('resume')
  else hiddenAt = 0
})
watchVisibility((_, isVisible) => {
  clearTimeout(pauseTimer)
  if (!isVisible) {
    hiddenAt = Math.min(hiddenAt, monotonicNow())
    pauseTimer = setTimeout(() => call('pause'), shortAbsenceMs)
  } else {
    if (monotonicNow() - hiddenAt > shortAbsenceMs) call('resume')
    hiddenAt = Infinity
  }
})
