import { findFocused } from './focus'

/** Hides frames of outside services while another layer is above theirs, see `[data-below]` in kit/styles/base.css. */
export function toggleOutsideFrames(layer: Element, isBelow: boolean): void {
  layer.toggleAttribute('data-below', isBelow)
  // Forces a layout: until then such a frame could still take the focus.
  layer.querySelector('iframe:not(.kit-package-frame)')?.getClientRects()
}

/**
 * In WebKit a hidden frame can still take the focus, once the user has touched it, and read what is typed. Such a frame is
 * reloaded before a key can reach it, and the field gets the focus back.
 */
export function protectFocus(page: Window, signal?: AbortSignal): void {
  let lastField: HTMLElement | undefined
  const onFocusOut = ({ target }: FocusEvent) => {
    lastField = target as HTMLElement
    setTimeout(() => (lastField = undefined))
  }
  const onBlur = () => {
    const frame = findFocused(document)
    if (frame.tagName !== 'IFRAME' || frame.getClientRects().length) return
    const field = lastField
    frame.replaceWith(frame)
    setTimeout(() => field?.focus({ preventScroll: true }))
  }
  page.addEventListener('focusout', onFocusOut, { signal })
  page.addEventListener('blur', onBlur, { signal })
}
