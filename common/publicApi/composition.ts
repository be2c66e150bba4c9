type InputEventName = 'compositionend' | 'input' | 'blur'

/** Calls back on input, but not while an input method is composing a word. Returns nothing if the element doesn't exist. */
export function compositeInput(
  target: Element | string,
  callback: (element: Element, eventName: InputEventName) => void,
): { target: Element; clear(): void } | undefined {
  const element = typeof target === 'string' ? document.querySelector(target) : target
  if (!(element instanceof Element)) return undefined
  let composing = false
  const listeners = {
    compositionstart: () => void (composing = true),
    compositionend() {
      composing = false
      callback(element, 'compositionend')
    },
    input: () => void (composing || callback(element, 'input')),
    blur: () => callback(element, 'blur'),
  }
  for (const [name, listener] of Object.entries(listeners)) element.addEventListener(name, listener)
  return {
    target: element,
    clear() {
      for (const [name, listener] of Object.entries(listeners)) element.removeEventListener(name, listener)
    },
  }
}
