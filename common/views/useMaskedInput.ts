import type { Ref } from 'vue'
import type { InputState, InputRules } from '../numbers/inputRules'
import { useDraftText } from './draftText'

/** In regions with a decimal comma, the phone's keyboard may have no point. */
export function hasDecimalComma(): boolean {
  try {
    return new Intl.NumberFormat(navigator.language).format(1.5).includes(',')
  } catch {
    // Some phones report an invalid language, such as "C".
    return false
  }
}

/**
 * `model` always has the finished text; `shown` is the text in the field, which may be incomplete while the user types.
 *
 *     const { shown, listeners } = useMaskedInput(model, () => numberInput({ decimals: 2 }))
 *     <input :value="shown" v-on="listeners" />
 *
 * The browser makes the changes that `beforeinput` announces and the rules allow, so that the user can undo them. Some
 * keyboards don't send this event; the rules are then applied afterwards.
 */
export function useMaskedInput(model: Ref<string>, rules: () => InputRules) {
  const { shown, keep, finish } = useDraftText(model)

  let lastState = emptyState
  /** The text after a change that was left to the browser. */
  let expectedText: string | undefined
  let isWriting = false
  const earlierTexts = new Set<string>()

  function readState(input: HTMLInputElement): InputState {
    const { value: text, selectionStart, selectionEnd } = input
    const [from, to] = [selectionStart ?? text.length, selectionEnd ?? text.length]
    if (text !== lastState.text || from !== lastState.from || to !== lastState.to)
      lastState = { text, from, to }
    earlierTexts.add(text)
    return lastState
  }

  function accept(input: HTMLInputElement): void {
    const { text } = readState(input)
    keep(text, rules().tidy(text))
  }

  const press = (field: InputState, keys: string) => [...keys].reduce(rules().press, field)

  function paste(field: InputState, text: string): InputState {
    const read = rules().read(text)
    return read === undefined ? field : { text: read, from: read.length, to: read.length }
  }

  /** `execCommand` is the only way to change the field so that the user can undo it. */
  function write(input: HTMLInputElement, next: InputState): void {
    const { from, to, inserted } = findChange(input.value, next.text)
    if (inserted || from < to) {
      isWriting = true
      input.setSelectionRange(from, to)
      if (!document.execCommand?.(inserted ? 'insertText' : 'delete', false, inserted))
        input.value = next.text
      isWriting = false
    }
    input.setSelectionRange(next.from, next.to)
    lastState = next
    accept(input)
  }

  /** Applies the rules to a change that has already happened. */
  function correct(input: HTMLInputElement, inputType?: string): void {
    const { value } = input
    if (value === expectedText || value === lastState.text || !value) return accept(input)
    // For example, the browser has filled in the form.
    if (!inputType) return write(input, paste(lastState, value))
    const { from, to, inserted } = findChange(lastState.text, value)
    const field = { text: lastState.text, from, to }
    const next = isPasted(inputType, inserted) ? paste(field, inserted) : press(field, inserted)
    if (!inserted || next.text === value) accept(input)
    else write(input, next)
  }

  const listeners = {
    beforeinput(event: Event) {
      if (isWriting || !(event instanceof InputEvent) || event.isComposing) return
      const input = inputOf(event)
      const { inputType, data, dataTransfer } = event
      const field = readState(input)
      expectedText = undefined
      const text = data ?? dataTransfer?.getData('text/plain')
      if (!text || !event.cancelable || !inputType.startsWith('insert')) return
      const next = isPasted(inputType, text) ? paste(field, text) : press(field, text)
      const defaultText = field.text.slice(0, field.from) + text + field.text.slice(field.to)
      if (next.text === defaultText) return void (expectedText = defaultText)
      event.preventDefault()
      if (next.text === field.text) lastState = next
      else write(input, next)
    },
    input(event: Event) {
      if (isWriting) return
      const input = inputOf(event)
      const inputType = event instanceof InputEvent ? event.inputType : ''
      // An input method may still turn these letters into digits.
      if (event instanceof InputEvent && event.isComposing && /[^\d.,]/.test(input.value)) return
      if (inputType.startsWith('delete')) accept(input)
      // After a change by a script, undoing can produce texts that never stood in the field.
      else if (inputType.startsWith('history') && !earlierTexts.has(input.value)) write(input, lastState)
      else if (inputType.startsWith('history')) accept(input)
      else correct(input, inputType)
    },
    compositionstart: (event: Event) => void readState(inputOf(event)),
    compositionend: (event: Event) => correct(inputOf(event), 'insertCompositionText'),
    blur() {
      finish()
      lastState = emptyState
    },
  }
  return { shown, listeners }
}

const emptyState: InputState = { text: '', from: 0, to: 0 }

/** Some keyboards insert a copied text like typed keys. */
const isPasted = (inputType: string, text: string) =>
  /Paste|Drop|Replacement/.test(inputType) || (inputType === 'insertText' && !/^(?:.|\d+)$/u.test(text))

function findChange(text: string, next: string): { from: number; to: number; inserted: string } {
  let from = 0
  while (from < text.length && from < next.length && text[from] === next[from]) from++
  let commonEnd = 0
  const maxCommonEnd = Math.min(text.length, next.length) - from
  while (commonEnd < maxCommonEnd && text.at(-1 - commonEnd) === next.at(-1 - commonEnd)) commonEnd++
  return { from, to: text.length - commonEnd, inserted: next.slice(from, next.length - commonEnd) }
}

function inputOf({ target }: Event): HTMLInputElement {
  if (target instanceof HTMLInputElement) return target
  throw new Error('the listeners need an input element')
}
