import { deviceStorage } from '@common/runtime/deviceStorage'
import { routes } from '@common/routes'
import { webHost } from '@common/routes/way'
import { bus, layAhead, nextRender, pages, preload, runWhenIdle, type PageContext } from '@kit'
import { watch } from 'vue'
import { entryPage, nameOf, type Destination } from './entryPage'
import { prefetchWebApp } from './prefetch'
import { MovableView, type ViewListeners } from './heldView'

/** A started web half on a screen that waits for the app to say where to go. */
interface Spare {
  held: MovableView
  isReady: boolean
}

const waitingRoom = () => entryPage({ route: routes.activities.home.path })

/**
 * How long the phone is left alone before something is started that nobody has asked for yet. The web half starts in
 * short steps, so whoever has just come needs only his scrolling finished. A screen that was opened comes to rest first.
 */
const calmAfterStart = 100
const calmAfterScreen = 800

const hosts = [webHost, routes.auth.login(), routes.auth.register()]

/** The arrow back has to be there even when there is no network to fetch it from. */
let arrow: HTMLImageElement | undefined

let spare: Spare | undefined
let callOff = () => {}

/** From now on a web half is always started ahead, so that the next web screen only has to be drawn. */
export function keepWebAppPreloaded(): void {
  watch(waitingRoom, startAnew, { immediate: true })
  // What it has learnt about one member is no business of the next.
  bus.on('quon_login', startAnew)
  bus.on('quon_logout', startAnew)
}

function dropSpare(): void {
  spare?.held.close()
  spare = undefined
}

function startAnew(): void {
  dropSpare()
  startWhenCalm(calmAfterStart)
}

function startWhenCalm(calm: number): void {
  callOff()
  callOff = runWhenIdle(calm, startSpare)
}

async function startSpare(): Promise<void> {
  // The browser would fetch them all at once.
  await preload(() => prefetchWebApp(false))
  if (spare?.held.isLost) dropSpare()
  if (spare || !navigator.onLine) return
  // The native pages that such screens open in are needed at the same moment.
  hosts.forEach(pages.prepare)
  arrow ??= Object.assign(new Image(), { src: '/static/public/back@2x.png' })
  const room = MovableView.canMove ? backRoom() : await layAhead(hosts)
  const next: Spare = { held: new MovableView(room, waitingRoom(), () => false), isReady: false }
  next.held.listeners = {
    message({ action }) {
      if (action === 'ready') next.isReady = true
    },
    failed() {
      next.held.close()
      if (spare === next) spare = undefined
    },
  }
  spare = next
}

let room: HTMLElement | undefined

/** Pages in it run, and take no time to be drawn. */
function backRoom(): HTMLElement {
  if (!room) {
    room = document.createElement('div')
    room.style.cssText = 'position: fixed; inset: 0; z-index: -1; content-visibility: hidden'
    document.body.append(room)
  }
  return room
}

/** Opens a screen of the web half in a view of its own, on this page. */
export function openWebScreen(
  page: PageContext,
  place: Element,
  destination: Destination,
  listeners: ViewListeners,
): MovableView {
  startWhenCalm(calmAfterScreen)
  if (!spare?.held.canReach(place)) {
    const held = new MovableView(place, entryPage(destination), page.isShown)
    held.listeners = listeners
    return held
  }

  const { held, isReady } = spare
  const { address } = held
  spare = undefined
  const go = () => held.view.call('toPage', nameOf(destination), deviceStorage.token.get())
  held.listeners = {
    ...listeners,
    message(message) {
      if (message.action === 'ready' && held.address === address) go()
      else listeners.message?.(message)
    },
  }
  held.moveTo(place, page.isShown)
  // By the next picture the native page has given it the session.
  if (isReady) void nextRender(go)
  return held
}
