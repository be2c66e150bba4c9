import { preload, runWhenIdle, type WebMessage } from '@kit'
import { fetchLocalPage } from './prefetch'
import { MovableView } from './heldView'

const chartPage = '/hybrid/html/indexView.html'

/** How long the phone is left alone before a chart is made ready that nobody has asked for yet. */
const calm = 1000

/** A chart page that nobody has asked for yet. Once it has started it waits to be told what to draw. */
let spare: MovableView | undefined
let isReady = false
let callOff = () => {}

/**
 * Makes a chart ready as soon as the phone has a quiet moment: then the next one only has to fetch its candles.
 * Browsers that can't move a running page have at least its files at hand.
 */
export function preloadChart(): void {
  callOff()
  callOff = runWhenIdle(calm, prepare)
}

async function prepare(): Promise<void> {
  await preload(() => fetchLocalPage(chartPage))
  if (spare || !navigator.onLine) return
  const held = (spare = new MovableView(backRoom(), chartPage))
  isReady = false
  held.listeners = {
    message() {
      isReady = MovableView.canMove
      if (!isReady) held.close()
    },
    failed() {
      held.close()
      spare = undefined
    },
  }
}

let room: HTMLElement | undefined

/** As large as charts are, so that nothing has to be measured again. */
function backRoom(): HTMLElement {
  if (!room) {
    room = document.createElement('div')
    room.style.cssText =
      'position: fixed; top: 0; z-index: -1; visibility: hidden; width: var(--phone-width); height: calc(800 * var(--rpx))'
    document.body.append(room)
  }
  return room
}

/** Shows a chart page in this place and hears what it says, from "ready" on. While it isn't shown its prices rest. */
export function openChartView(
  place: Element,
  hear: (message: WebMessage) => void,
  isShown: () => boolean,
): MovableView {
  callOff()
  const held = (isReady && spare) || new MovableView(place, chartPage, isShown)
  held.listeners = { message: hear, failed: () => hear({ action: 'failed' }) }
  if (held === spare) {
    spare = undefined
    held.moveTo(place, isShown)
    queueMicrotask(() => hear({ action: 'ready' }))
  }
  return held
}

/** The next chart is made ready now, and not while the trader moves this one. */
export function closeChartView(held: MovableView): void {
  held.close()
  preloadChart()
}
