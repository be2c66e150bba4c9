/** Focusing one of these opens the phone's keyboard. */
const textFields = 'input, textarea, select, [contenteditable]'

/** Returns the focused element, also inside a web view. */
export function findFocused(page: Document): Element {
  const element = page.activeElement ?? page.documentElement
  return innermost(element)
}

function innermost(element: Element): Element {
  const inner = element instanceof HTMLIFrameElement && element.contentDocument
  return inner ? findFocused(inner) : element
}

/** Focuses the element that had the focus before, or the layer. Never a text field, since that would open the keyboard. */
export function focusLayer(layer: HTMLElement | undefined, previous?: Element): void {
  if (!layer || layer.contains(document.activeElement)) return
  if (previous instanceof HTMLElement && !innermost(previous).matches(textFields))
    previous.focus({ preventScroll: true })
  if (document.activeElement !== previous) layer.focus({ preventScroll: true })
}

/** Removes the focus from a covered layer, so that keys don't reach it. Returns the element that had it. */
export function releaseFocus(layer: HTMLElement | undefined): Element | undefined {
  if (!layer) return undefined // not rendered yet
  const { activeElement } = document
  if (!(activeElement instanceof HTMLElement) || !layer.contains(activeElement)) return undefined
  removeFocus(activeElement)
  return activeElement
}

/** In WebKit a web view keeps the focus after `blur`, unless the window takes it. */
export function removeFocus(element: HTMLElement): void {
  element.blur()
  if (document.activeElement === element) window.focus()
}
