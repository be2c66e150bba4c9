import { preload, runWhenIdle, type WebMessage } from '@kit'
import { fetchLocalPage } from './prefetch'
import { MovableView } from './movableView'

const chartPage = '/hybrid/html/indexView.html'

const idleDelayMs = 1000

let preloaded: MovableView | undefined
let isReady = false
let cancelPreload = () => {}

/**
 * Starts a chart page when the phone is idle, so that the next chart only has to load its candles. Browsers that can't
 * move a running page at least cache its files.
 */
export function preloadChart(): void {
  cancelPreload()
  cancelPreload = runWhenIdle(idleDelayMs, prepare)
}

async function prepare(): Promise<void> {
  await preload(() => fetchLocalPage(chartPage))
  if (preloaded || !navigator.onLine) return
  const webView = (preloaded = new MovableView(offscreenContainer(), chartPage))
  isReady = false
  webView.listeners = {
    message() {
      isReady = MovableView.canMove
      if (!isReady) webView.close()
    },
    failed() {
      webView.close()
      preloaded = undefined
    },
  }
}

let container: HTMLElement | undefined

/** As large as charts are, so that they needn't be laid out again. */
function offscreenContainer(): HTMLElement {
  if (!container) {
    container = document.createElement('div')
    container.style.cssText =
      'position: fixed; top: 0; z-index: -1; visibility: hidden; width: var(--phone-width); height: calc(800 * var(--rpx))'
    document.body.append(container)
  }
  return container
}

/** Reports the page's messages from "ready" on. Its prices pause while it is hidden. */
export function openChartView(
  place: Element,
  onMessage: (message: WebMessage) => void,
  isShown: () => boolean,
): MovableView {
  cancelPreload()
  const webView = (isReady && preloaded) || new MovableView(place, chartPage, isShown)
  webView.listeners = { message: onMessage, failed: () => onMessage({ action: 'failed' }) }
  if (webView === preloaded) {
    preloaded = undefined
    webView.moveTo(place, isShown)
    queueMicrotask(() => onMessage({ action: 'ready' }))
  }
  return webView
}

/** Preloads the next chart at once, and not while the user moves that one. */
export function closeChartView(webView: MovableView): void {
  webView.close()
  preloadChart()
}
