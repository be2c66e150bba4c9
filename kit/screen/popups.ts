import { shallowReactive, shallowRef, type InjectionKey, type ShallowRef } from 'vue'
import { phone } from '../phone'
import type { PopupPlace, PopupWindow } from '../pages'
import { removeItem } from './removeItem'
import { animate, nextPaint, delay } from './motion'
import { createPage, splitAddress, type LivePage } from './page'
import { frontPage, loaderOf } from './stack'

export interface LivePopup {
  readonly page: LivePage
  readonly window: PopupWindow
  readonly place: PopupPlace
  /** Shown and not closing. */
  readonly isOpen: ShallowRef<boolean>
  readonly isVisible: ShallowRef<boolean>
}

export const popupKey: InjectionKey<LivePopup> = Symbol('popup')

/** A closed pop-up keeps catching taps this long, so a double tap doesn't hit the page below. */
const tapGuardMs = 450
/** After that, a slower second tap is caught only near the first one. */
const secondTapMs = 450
const secondTapRadiusPx = 32

let lastTap = { x: 0, y: 0, at: -Infinity }
export function watchTaps(signal: AbortSignal): void {
  const saveTap = ({ clientX: x, clientY: y }: PointerEvent) => (lastTap = { x, y, at: performance.now() })
  addEventListener('pointerdown', saveTap, { capture: true, passive: true, signal })
}

/** Reduces a closed layer to a circle around the last tap. */
async function catchSecondTap(layer: HTMLElement | undefined): Promise<void> {
  if (!layer || performance.now() - lastTap.at > tapGuardMs + secondTapMs) return
  const { left, top } = layer.getBoundingClientRect()
  layer.style.clipPath = `circle(${secondTapRadiusPx}px at ${lastTap.x - left}px ${lastTap.y - top}px)`
  await delay(secondTapMs)
}

export const popups = shallowReactive<LivePopup[]>([])

export const topPopup = () => popups.findLast(({ isOpen }) => isOpen.value)

/** Is a pop-up above this page? */
export const isBelowPopup = (page?: LivePage): boolean => (topPopup()?.page ?? page) !== page

export function closePopups(): void {
  for (const { window } of popups) window.close('none')
}

/** Loads a page into a new window above all others. It stays hidden until `show`. */
export function createPopup(
  address: string,
  extras: Record<string, unknown> = {},
  place: PopupPlace = {},
): PopupWindow {
  const { path } = splitAddress(address)
  const page = createPage(address, loaderOf(path) ?? (() => Promise.reject(new Error(`no page at ${path}`))))
  const isOpen = shallowRef(false)
  const isVisible = shallowRef(false)
  let resolveClosed = () => {}

  const window: PopupWindow = {
    id: page.id,
    closed: new Promise((resolve) => (resolveClosed = resolve)),
    extras: { from: (topPopup()?.page ?? frontPage())?.id ?? '', ...extras },
    show(animation = 'slide-in-bottom', durationMs = 300) {
      if (page.isClosed || isOpen.value) return
      isOpen.value = isVisible.value = true
      page.show()
      // The animation starts once the page has rendered.
      void page.rendered.then(() => (isOpen.value ? animate(page.element, animation, durationMs) : undefined))
    },
    hide(animation = 'fade-out') {
      if (!isOpen.value) return
      isOpen.value = false
      page.hide()
      void animate(page.element, animation).then(() => (isVisible.value = isOpen.value))
    },
    close(animation = 'fade-out', durationMs = 300) {
      if (page.isClosed) return
      isOpen.value = false
      page.unload()
      resolveClosed()
      const wasSeen = isVisible.value && animation !== 'none'
      const movedOut = animate(page.element, wasSeen ? animation : 'none', durationMs).then(() =>
        page.element?.style.setProperty('opacity', '0'),
      )
      void Promise.all([movedOut, wasSeen && delay(tapGuardMs)])
        .then(() => (wasSeen ? catchSecondTap(page.element) : undefined))
        .then(() => removeItem(popups, popup))
    },
  }

  const popup: LivePopup = { page, window, place, isOpen, isVisible }
  popups.push(popup)
  phone.keyboard.hide()
  // After the next paint, since rendering the page takes longer than a frame and would delay the feedback to the tap.
  void nextPaint().then(page.load)
  return window
}
