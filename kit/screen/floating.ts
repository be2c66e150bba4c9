import { shallowReactive, shallowRef, type ShallowRef } from 'vue'
import type { EmbeddedView, FloatingView, PopupPlace, TitleEvent } from '../pages'
import { packageFolder } from '../page/link'
import { drop } from './drop'
import { giveFocus, takeFocus } from './focus'
import { move } from './motion'
import { frontPage } from './stack'

export interface LiveFloat {
  readonly id: string
  readonly address: string
  readonly place: PopupPlace
  readonly isShown: ShallowRef<boolean>
  element?: HTMLElement
  view?: EmbeddedView
  hear(event: TitleEvent): void
}

export const floats = shallowReactive<LiveFloat[]>([])

/** So long, in ms, a finger that was already on its way means what lies below. */
const unseenTime = 500

function letTapsThrough(element?: HTMLElement): void {
  if (!element) return
  element.style.pointerEvents = 'none'
  setTimeout(() => (element.style.pointerEvents = ''), unseenTime)
}

/** Nor does a finger mean what lies below when the view has gone before it came down: an empty layer takes that tap. */
function takeLateTaps(element?: HTMLElement): void {
  const empty = element?.cloneNode(false)
  if (!element || !(empty instanceof HTMLElement)) return
  element.before(empty)
  setTimeout(() => empty.remove(), unseenTime)
}

let lastTime = 0

/**
 * Loads a page of the package over all others, by its name. It stays hidden until its `show` is called, which is
 * normally when the page has told that it is ready.
 */
export function createFloatingView(name: string, place: PopupPlace = {}): FloatingView {
  const listeners: ((event: TitleEvent) => void)[] = []
  lastTime = Math.max(Date.now(), lastTime + 1)
  const float: LiveFloat = {
    id: `${name}${lastTime}`,
    address: `${packageFolder}${name}.html`,
    place,
    isShown: shallowRef(false),
    hear: (event) => listeners.forEach((listener) => listener(event)),
  }
  floats.push(float)
  let isClosed = false
  /** What had the focus before. Only what fills the screen takes it. */
  let before: Element | undefined
  const fillsScreen = !Object.keys(place).length

  return {
    id: float.id,
    show(animation = 'fade-in', duration = 300) {
      if (isClosed || float.isShown.value) return
      float.isShown.value = true
      if (fillsScreen) before = takeFocus(frontPage()?.element)
      else letTapsThrough(float.element)
      void move(float.element, animation, duration).then(() => fillsScreen && giveFocus(float.element))
    },
    close(animation = 'fade-out', duration = 300) {
      if (isClosed) return
      isClosed = true
      takeFocus(float.element)
      if (before) giveFocus(frontPage()?.element, before)
      if (!fillsScreen) takeLateTaps(float.element)
      void move(float.element, float.isShown.value ? animation : 'none', duration).then(() => {
        drop(floats, float)
      })
    },
    call: (name, ...values) => float.view?.call(name, ...values),
    onTitle: (listener) => void listeners.push(listener),
  }
}
