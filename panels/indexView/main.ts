import '@common/styles/tokens.css'
import './page.css'
import { steadyNow } from '@common/time/steadyNow'
import { expose, fetchFiles, followShown, installPageScript, post, whenReady } from '@kit/page'
import type { MarketType } from './candles'
import { hearFingers } from './fingers'
import type { News } from './chart'
import type { Steps } from './thread'
import threadFile from './thread?worker&url'

/**
 * The page that shows candles to a native page, which leads it by calling these functions. The chart itself lives on
 * a thread of its own: there it takes no time from the page, which hears the fingers, and the page takes none from it.
 */

installPageScript()

const root = document.documentElement
const element = document.getElementById('chart') ?? document.body
const canvas = element.appendChild(document.createElement('canvas'))
const thread = startThread()
/** In the order in which they were called, once the thread is there. */
const call = <Name extends keyof Steps>(name: Name, ...values: Parameters<Steps[Name]>) =>
  void thread.then((worker) => worker.postMessage([name, ...values]))

/** On a bad line its file may have to be requested more than once. */
async function startThread(): Promise<Worker> {
  await fetchFiles([threadFile]).catch(() => {})
  return new Promise((resolve) => {
    const worker = new Worker(threadFile, { type: 'module' })
    worker.onmessage = () => resolve(worker)
    worker.onerror = () => setTimeout(() => resolve(startThread()), 2000)
  })
}

function hear({ data: news }: MessageEvent<News>): void {
  if ('waitsFor' in news) return void (element.dataset.waiting = news.waitsFor)
  if (news.action === 'subscriber') delete element.dataset.waiting
  post(news)
}

const token = (name: string) => getComputedStyle(root).getPropertyValue(name).trim()
const paper = canvas.transferControlToOffscreen()
const looks = {
  ink: token('--ink'),
  soft: token('--ink-soft'),
  faint: token('--ink-faint'),
  // On a canvas there is no way to ask for digits of one width, but the first of these faces have no others.
  faces: `'Helvetica Neue', Roboto, Arial, ${token('--font')}`,
}
void thread.then((worker) => {
  worker.onmessage = hear
  worker.onerror = null
  worker.postMessage(['open', paper, looks] satisfies [string, ...Parameters<Steps['open']>], [paper])
})

new ResizeObserver(([change]) => {
  const { width = 0, height = 0 } = change?.contentRect ?? {}
  // A page that is hidden has no size; it keeps the last that it had.
  if (width && height) call('resize', { width, height, ratio: devicePixelRatio })
}).observe(element)

hearFingers(canvas, {
  hold: () => call('hold'),
  move: (by) => call('move', by),
  release: (speed) => call('release', speed),
  zoom: (factor, at) => call('zoom', factor, at),
  point: (x, y) => call('point', x, y),
  leave: () => call('leave'),
})

function showName(pair: string): void {
  element.style.setProperty('--pair', JSON.stringify(pair))
}

/** As the web writes it: "ko_KR" is "ko-KR". */
function speak(locale: string): string {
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
    const given = new URLSearchParams(parameters)
    const pair = given.get('symbol') ?? ''
    showName(pair)
    call('begin', {
      pair,
      market,
      priceScale,
      interval: given.get('interval'),
      address,
      theme,
      timezone: given.get('timezone') ?? '',
      language: speak(given.get('locale') ?? ''),
      clearsStudies,
    })
  },
)
expose('setSymbol', (pair: string, market: MarketType, priceScale: string | number = '') => {
  showName(pair)
  call('showPair', pair, market, priceScale === '' ? 4 : Number(priceScale))
})
expose('changeInterval', (name: string) => call('showInterval', name))
expose('changeLine', (address: string) => call('changeLine', address))
expose('resetData', () => call('refresh'))
expose('switchTheme', (theme: number) => call('setTheme', theme))
expose('setLanguage', (locale: string) => call('setLanguage', speak(locale)))
expose('createStudy', (key: string) => call('createStudy', key))
expose('removeStudy', (key: string) => call('removeStudy', key))
expose('removeAllStudies', () => call('removeAllStudies'))
expose('getAllStudies', () => call('getAllStudies'))
expose('getAllStudiesChartMap', () => call('getAllStudiesChartMap'))

whenReady(() => post({ action: 'ready' }))

/** A shorter absence breaks no connection, and is worth no new one. */
const shortAbsence = 10_000
let hiddenSince = Infinity
let resting: ReturnType<typeof setTimeout> | undefined
addEventListener('online', () => {
  if (hiddenSince === Infinity) call('wake')
  else hiddenSince = 0
})
followShown((_, isSeen) => {
  clearTimeout(resting)
  if (!isSeen) {
    hiddenSince = Math.min(hiddenSince, steadyNow())
    resting = setTimeout(() => call('rest'), shortAbsence)
  } else {
    if (steadyNow() - hiddenSince > shortAbsence) call('wake')
    hiddenSince = Infinity
  }
})
