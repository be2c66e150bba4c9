import { deviceStorage } from '@common/runtime/deviceStorage'
import { routes } from '@common/routes'
import { webHost } from '@common/routes/route'
import { bus, prepareLayer, nextRender, pages, preload, runWhenIdle, type PageContext } from '@kit'
import { watch } from 'vue'
import { entryPage, screenName, type Destination } from './entryPage'
import { prefetchWebApp } from './prefetch'
import { MovableView, type ViewListeners } from './movableView'

/** The web app waits for `toPage`. */
interface PreloadedApp {
  webView: MovableView
  isReady: boolean
}

const idlePage = () => entryPage({ route: routes.activities.home.path })

/** Idle time before the next web app is started. A screen that has just opened needs longer to settle. */
const idleDelayMs = 100
const idleDelayAfterOpeningMs = 800

const hostPages = [webHost, routes.auth.login(), routes.auth.register()]

/** Loaded early, so that it is there without a network. */
let backArrow: HTMLImageElement | undefined

let preloaded: PreloadedApp | undefined
let cancelStart = () => {}

export function keepWebAppPreloaded(): void {
  watch(idlePage, restart, { immediate: true })
  // It may have loaded data of the member.
  bus.on('quon_login', restart)
  bus.on('quon_logout', restart)
}

function closePreloaded(): void {
  preloaded?.webView.close()
  preloaded = undefined
}

function restart(): void {
  closePreloaded()
  startWhenIdle(idleDelayMs)
}

function startWhenIdle(delayMs: number): void {
  cancelStart()
  cancelStart = runWhenIdle(delayMs, start)
}

async function start(): Promise<void> {
  // Loads the files one by one; the view would request them all at once.
  await preload(() => prefetchWebApp(false))
  if (preloaded?.webView.isLost) closePreloaded()
  if (preloaded || !navigator.onLine) return
  // The native pages around web screens are needed at the same moment.
  hostPages.forEach(pages.prepare)
  backArrow ??= Object.assign(new Image(), { src: '/static/public/back@2x.png' })
  const host = MovableView.canMove ? hiddenContainer() : await prepareLayer(hostPages)
  const next: PreloadedApp = { webView: new MovableView(host, idlePage(), () => false), isReady: false }
  next.webView.listeners = {
    message({ action }) {
      if (action === 'ready') next.isReady = true
    },
    failed() {
      next.webView.close()
      if (preloaded === next) preloaded = undefined
    },
  }
  preloaded = next
}

let container: HTMLElement | undefined

/** Pages in it run, but aren't rendered. */
function hiddenContainer(): HTMLElement {
  if (!container) {
    container = document.createElement('div')
    container.style.cssText = 'position: fixed; inset: 0; z-index: -1; content-visibility: hidden'
    document.body.append(container)
  }
  return container
}

export function openWebScreen(
  page: PageContext,
  place: Element,
  destination: Destination,
  listeners: ViewListeners,
): MovableView {
  startWhenIdle(idleDelayAfterOpeningMs)
  if (!preloaded?.webView.canReach(place)) {
    const webView = new MovableView(place, entryPage(destination), page.isShown)
    webView.listeners = listeners
    return webView
  }

  const { webView, isReady } = preloaded
  const { address } = webView
  preloaded = undefined
  const showDestination = () =>
    webView.view.call('toPage', screenName(destination), deviceStorage.token.get())
  webView.listeners = {
    ...listeners,
    message(message) {
      if (message.action === 'ready' && webView.address === address) showDestination()
      else listeners.message?.(message)
    },
  }
  webView.moveTo(place, page.isShown)
  // By the next frame the native page has given it the session.
  if (isReady) void nextRender(showDestination)
  return webView
}
