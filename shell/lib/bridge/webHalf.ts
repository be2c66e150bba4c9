import { nextRender, phone } from '@kit'
import { watch } from 'vue'
import { entryPage, nameOf, type Destination } from './entryPage'
import { HeldView } from './heldView'

/** A started web half on a screen that waits for the app to say where to go. */
interface Spare {
  held: HeldView
  address: string
  isReady: boolean
}

const waitingRoom = () => entryPage({ route: 'activity' })

/** How long the phone is left alone before something is started that nobody has asked for yet. */
const calm = 2000

let spare: Spare | undefined
let start: ReturnType<typeof setTimeout> | undefined

/**
 * From now on a web half is always started ahead, so that the next web screen only has to be drawn. Browsers that can't
 * move a running page have at least its files at hand.
 */
export function keepWebHalfReady(): void {
  watch(waitingRoom, startWhenCalm, { immediate: true })
}

function startWhenCalm(): void {
  clearTimeout(start)
  const whenIdle = window.requestIdleCallback ?? setTimeout
  start = setTimeout(() => whenIdle(startSpare), calm)
}

function startSpare(): void {
  const address = waitingRoom()
  if (spare?.address === address || !navigator.onLine) return
  spare?.held.close()
  const next: Spare = { held: new HeldView(backRoom(), address), address, isReady: false }
  next.held.listeners.message = ({ action }) => {
    if (action !== 'ready') return
    next.isReady = HeldView.canMove
    if (!next.isReady) next.held.close()
  }
  spare = next
}

let room: HTMLElement | undefined

/** Pages in it run, and take no time to be drawn. */
function backRoom(): HTMLElement {
  if (!room) {
    room = document.createElement('div')
    room.style.cssText = 'position: fixed; inset: 0; z-index: -1; visibility: hidden'
    document.body.append(room)
  }
  return room
}

/** Opens a screen of the web half in a view of its own. */
export function openWebScreen(place: Element, destination: Destination): HeldView {
  const found = spare
  startWhenCalm()
  if (!found?.isReady || found.address !== waitingRoom()) return new HeldView(place, entryPage(destination))
  spare = undefined
  const { held } = found
  held.moveTo(place)
  // By then the native page has given it the session.
  void nextRender(() => held.view.call('toPage', nameOf(destination), phone.storage.get('quon_token')))
  return held
}
