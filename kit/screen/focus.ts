/** What brings up the keyboard of a phone. */
const writing = 'input, textarea, select, [contenteditable]'

/** What has the focus, also inside a web view. */
export function focused(page: Document): Element {
  const element = page.activeElement ?? page.documentElement
  return innermost(element)
}

function innermost(element: Element): Element {
  const inner = element instanceof HTMLIFrameElement && element.contentDocument
  return inner ? focused(inner) : element
}

/**
 * Keys and screen readers go on in this layer: where they have been before, else at its beginning. Not in a field: the
 * user hasn't asked for the keyboard.
 */
export function giveFocus(layer: HTMLElement | undefined, before?: Element): void {
  if (!layer || layer.contains(document.activeElement)) return
  if (before instanceof HTMLElement && !innermost(before).matches(writing))
    before.focus({ preventScroll: true })
  if (document.activeElement !== before) layer.focus({ preventScroll: true })
}

/** Keys and the back button are for what is in front, and not for a field or a panel that it covers. Answers which. */
export function takeFocus(layer: HTMLElement | undefined): Element | undefined {
  if (!layer) return undefined // it isn't drawn yet
  const { activeElement } = document
  if (!(activeElement instanceof HTMLElement) || !layer.contains(activeElement)) return undefined
  loseFocus(activeElement)
  return activeElement
}

/** In WebKit a web view keeps the focus, unless the window takes it. */
export function loseFocus(element: HTMLElement): void {
  element.blur()
  if (document.activeElement === element) window.focus()
}
