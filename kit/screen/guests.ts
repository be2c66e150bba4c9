import { focused } from './focus'
import { urlOf } from '../url'

/** Pages of outside services run in frames that the app can't look into, some of them inside its own web views. */
function guestsIn(place: Element | Document): HTMLIFrameElement[] {
  return [...place.getElementsByTagName('iframe')].flatMap((frame) => {
    const page = pageIn(frame)
    return page ? guestsIn(page) : frame
  })
}

/** One of our pages. What is still on its way is known by its address. */
function pageIn(frame: HTMLIFrameElement): Document | null {
  const isOurs = !frame.src || urlOf(frame.src)?.origin === location.origin
  return isOurs ? frame.contentDocument : null
}

/**
 * What isn't on top gets neither the focus nor a key, however often its scripts ask for them: else it would read the
 * password that is typed into the page above it. What the user has begun there is still there when he returns.
 */
export function restGuests(layer: Element, isOnTop: boolean): void {
  for (const guest of guestsIn(layer)) {
    guest.hidden = !isOnTop
    // At once: Chromium lets it go on in a page that goes to sleep before this was drawn.
    guest.getClientRects()
  }
}

/**
 * WebKit also gives the focus to a page that isn't displayed, once the user has touched it. The window that loses it is
 * told before any key can get there: such a page starts anew, untouched, and the field has the focus again.
 */
export function keepFocusIn(page: Window, signal?: AbortSignal): void {
  let left: HTMLElement | undefined
  const onFocusOut = ({ target }: FocusEvent) => {
    left = target as HTMLElement
    setTimeout(() => (left = undefined))
  }
  const onBlur = () => {
    const thief = focused(document)
    if (thief.tagName !== 'IFRAME' || thief.getClientRects().length) return
    const field = left
    thief.replaceWith(thief)
    setTimeout(() => field?.focus({ preventScroll: true }))
  }
  page.addEventListener('focusout', onFocusOut, { signal })
  page.addEventListener('blur', onBlur, { signal })
}
