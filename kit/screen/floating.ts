import { shallowReactive, shallowRef, type ShallowRef } from 'vue'
import type { EmbeddedView, FloatingView, PopupPlace, TitleEvent } from '../pages'
import { packageFolder } from '../page/link'
import { removeItem } from './removeItem'
import { focusLayer, releaseFocus } from './focus'
import { animate } from './motion'
import { frontPage } from './stack'

export interface LiveFloatingView {
  readonly id: string
  readonly address: string
  readonly place: PopupPlace
  readonly isShown: ShallowRef<boolean>
  element?: HTMLElement
  view?: EmbeddedView
  emitTitle(event: TitleEvent): void
}

export const floatingViews = shallowReactive<LiveFloatingView[]>([])

/** A tap this soon after the view appears is meant for what it covers. */
const tapGuardMs = 500

function letTapsThrough(element?: HTMLElement): void {
  if (!element) return
  element.style.pointerEvents = 'none'
  setTimeout(() => (element.style.pointerEvents = ''), tapGuardMs)
}

/** A tap just after the view has closed was meant for the view: an empty layer catches it. */
function catchLateTaps(element?: HTMLElement): void {
  const guard = element?.cloneNode(false)
  if (!element || !(guard instanceof HTMLElement)) return
  element.before(guard)
  setTimeout(() => guard.remove(), tapGuardMs)
}

let lastId = 0

/** Loads a page of the package above all others, by its name. It stays hidden until `show`, usually called once it is ready. */
export function createFloatingView(name: string, place: PopupPlace = {}): FloatingView {
  const listeners: ((event: TitleEvent) => void)[] = []
  lastId = Math.max(Date.now(), lastId + 1)
  const floatingView: LiveFloatingView = {
    id: `${name}${lastId}`,
    address: `${packageFolder}${name}.html`,
    place,
    isShown: shallowRef(false),
    emitTitle: (event) => listeners.forEach((listener) => listener(event)),
  }
  floatingViews.push(floatingView)
  let isClosed = false
  /** Gets the focus back at the end. Only a view that fills the screen takes the focus. */
  let previousFocus: Element | undefined
  const fillsScreen = !Object.keys(place).length

  return {
    id: floatingView.id,
    show(animation = 'fade-in', durationMs = 300) {
      if (isClosed || floatingView.isShown.value) return
      floatingView.isShown.value = true
      if (fillsScreen) previousFocus = releaseFocus(frontPage()?.element)
      else letTapsThrough(floatingView.element)
      void animate(floatingView.element, animation, durationMs).then(
        () => fillsScreen && focusLayer(floatingView.element),
      )
    },
    close(animation = 'fade-out', durationMs = 300) {
      if (isClosed) return
      isClosed = true
      releaseFocus(floatingView.element)
      if (previousFocus) focusLayer(frontPage()?.element, previousFocus)
      if (!fillsScreen) catchLateTaps(floatingView.element)
      void animate(floatingView.element, floatingView.isShown.value ? animation : 'none', durationMs).then(
        () => {
          removeItem(floatingViews, floatingView)
        },
      )
    },
    call: (name, ...values) => floatingView.view?.call(name, ...values),
    onTitle: (listener) => void listeners.push(listener),
  }
}
