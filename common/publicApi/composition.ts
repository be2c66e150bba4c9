type Moment = 'compositionend' | 'input' | 'blur'

/**
 * Follows what is typed into an element, but not the letters that an input method is still putting together. Nothing
 * when there is no such element.
 */
export function compositeInput(
  target: Element | string,
  callback: (element: Element, moment: Moment) => void,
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
