import { shallowReactive, shallowRef, type InjectionKey, type ShallowRef } from 'vue'
import { phone } from '../phone'
import type { PopupPlace, PopupWindow } from '../pages'
import { drop } from './drop'
import { move, nextPaint, delay } from './motion'
import { createPage, splitAddress, type LivePage } from './page'
import { frontPage, loaderOf } from './stack'

export interface LivePopup {
  readonly page: LivePage
  readonly window: PopupWindow
  readonly place: PopupPlace
  /** Drawn and in the way of taps, also while it moves in. */
  readonly isOpen: ShallowRef<boolean>
  readonly isVisible: ShallowRef<boolean>
}

export const livePopup: InjectionKey<LivePopup> = Symbol('popup')

/** So long, in ms, what has been closed still takes the taps that were meant for it. */
const tapGuardMs = 450
/** The second tap may be slower than that: then it is taken only where the first one was. */
const secondTapMs = 450
/** As wide as a finger misses, in pixels. */
const secondTapRadiusPx = 32

let lastTap = { x: 0, y: 0, at: -Infinity }
export function watchTaps(signal: AbortSignal): void {
  const keep = ({ clientX: x, clientY: y }: PointerEvent) => (lastTap = { x, y, at: performance.now() })
  addEventListener('pointerdown', keep, { capture: true, passive: true, signal })
}

/** Leaves of a layer that is no longer seen only what lies under the finger. */
async function takeEcho(layer: HTMLElement | undefined): Promise<void> {
  if (!layer || performance.now() - lastTap.at > tapGuardMs + secondTapMs) return
  const { left, top } = layer.getBoundingClientRect()
  layer.style.clipPath = `circle(${secondTapRadiusPx}px at ${lastTap.x - left}px ${lastTap.y - top}px)`
  await delay(secondTapMs)
}

export const popups = shallowReactive<LivePopup[]>([])

export const topPopup = () => popups.findLast(({ isOpen }) => isOpen.value)

/** Is a pop-up above this page? */
export const isBelowPopup = (page?: LivePage): boolean => (topPopup()?.page ?? page) !== page

/** The user is asked nothing above the pages any more: what was open there ends without an answer. */
export function closePopups(): void {
  for (const { window } of popups) window.close('none')
}

/** Loads a page into a new window above all others. It stays hidden until its `show` is called. */
export function createPopup(
  address: string,
  extras: Record<string, unknown> = {},
  place: PopupPlace = {},
): PopupWindow {
  const { path } = splitAddress(address)
  const page = createPage(address, loaderOf(path) ?? (() => Promise.reject(new Error(`no page at ${path}`))))
  const isOpen = shallowRef(false)
  const isVisible = shallowRef(false)
  let tellClosed = () => {}

  const window: PopupWindow = {
    id: page.id,
    closed: new Promise((resolve) => (tellClosed = resolve)),
    extras: { from: (topPopup()?.page ?? frontPage())?.id ?? '', ...extras },
    show(animation = 'slide-in-bottom', duration = 300) {
      if (page.isClosed || isOpen.value) return
      isOpen.value = isVisible.value = true
      page.show()
      // It moves in once there is something to see.
      void page.drawn.then(() => (isOpen.value ? move(page.element, animation, duration) : undefined))
    },
    hide(animation = 'fade-out') {
      if (!isOpen.value) return
      isOpen.value = false
      page.hide()
      void move(page.element, animation).then(() => (isVisible.value = isOpen.value))
    },
    close(animation = 'fade-out', duration = 300) {
      if (page.isClosed) return
      isOpen.value = false
      page.unload()
      tellClosed()
      const wasSeen = isVisible.value && animation !== 'none'
      const isAway = move(page.element, wasSeen ? animation : 'none', duration).then(() =>
        page.element?.style.setProperty('opacity', '0'),
      )
      void Promise.all([isAway, wasSeen && delay(tapGuardMs)])
        .then(() => (wasSeen ? takeEcho(page.element) : undefined))
        .then(() => drop(popups, popup))
    },
  }

  const popup: LivePopup = { page, window, place, isOpen, isVisible }
  popups.push(popup)
  phone.keyboard.hide()
  // The tap is answered first: to draw what it opens takes longer than a frame.
  void nextPaint().then(page.load)
  return window
}
