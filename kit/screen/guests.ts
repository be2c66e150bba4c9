import { focused } from './focus'

/**
 * Frames of outside services in this layer or page aren't displayed as long as something else is above it, see
 * `[data-below]` in kit/styles/base.css.
 */
export function markBelow(place: Element, isBelow: boolean): void {
  place.toggleAttribute('data-below', isBelow)
  // At once: until the next picture such a frame could still take the focus.
  place.querySelector('iframe:not(.kit-own)')?.getClientRects()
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
