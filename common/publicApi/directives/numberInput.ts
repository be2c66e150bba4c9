import type { Directive } from 'vue'
import { groupTyped, keepDigits, withPoint } from '../fields'

export interface NumberField {
  /** The maximum number of decimals. Default: 10. */
  decimals?: number
}

interface Field extends Required<NumberField> {
  release(): void
}

const fields = new WeakMap<HTMLElement, Field>()

/**
 * Restricts a field to numbers: `<input v-number-input.point="{ decimals: 4 }" inputmode="decimal" />`. `point` allows decimals,
 * `minus` a minus sign, `separat` groups the digits. The field emits "change" after each input.
 */
export const vNumberInput: Directive<
  HTMLElement,
  NumberField | 0 | '' | false | null | undefined,
  'point' | 'minus' | 'separat'
> = {
  mounted(element, { value, modifiers }) {
    const input = element instanceof HTMLInputElement ? element : element.querySelector('input')
    if (!input) return
    const field: Field = { decimals: (value || {}).decimals ?? 10, release }

    const clean = (text: string) => keepDigits(text, modifiers.point ? field.decimals : 0, !modifiers.minus)

    function filterKey(event: KeyboardEvent) {
      if (input && !isKeyAllowed(event, input, modifiers)) event.preventDefault()
    }

    function cleanInput(event: Event) {
      if (!input) return
      const caret = input.selectionStart
      let typed = input.value
      // In regions with a decimal comma, the phone's keyboard has no point.
      if (caret && event instanceof InputEvent && event.data === ',') {
        typed = `${typed.slice(0, caret - 1)}.${typed.slice(caret)}`
      } else if (!modifiers.separat) typed = withPoint(typed)
      const text = modifiers.separat ? groupTyped(clean(typed)) : clean(typed)
      if (text !== input.value) {
        input.value = text
        if (caret !== null) moveCaret(input, clean(typed.slice(0, caret)).length)
      }
      input.dispatchEvent(new Event('change', { bubbles: true, composed: true }))
    }

    // Capturing runs before the listener of the model, which then reads the cleaned text.
    input.addEventListener('input', cleanInput, { capture: true })
    input.addEventListener('keydown', filterKey)
    function release() {
      input?.removeEventListener('input', cleanInput, { capture: true })
      input?.removeEventListener('keydown', filterKey)
    }
    fields.set(element, field)
  },

  updated(element, { value, oldValue }) {
    const field = fields.get(element)
    if (!field || !value || value.decimals === (oldValue || {}).decimals) return
    field.decimals = value.decimals ?? 10
  },

  beforeUnmount(element) {
    fields.get(element)?.release()
  },
}

function isKeyAllowed(
  event: KeyboardEvent,
  input: HTMLInputElement,
  allowed: Partial<Record<'point' | 'minus', boolean>>,
): boolean {
  const { key } = event
  if (key.length > 1 || event.ctrlKey || event.metaKey) return true
  const start = input.selectionStart ?? 0
  const others = input.value.slice(0, start) + input.value.slice(input.selectionEnd ?? start)
  const negative = others.includes('-')
  if (negative && start === 0) return false
  if (key === '-') return Boolean(allowed.minus) && start === 0
  if (key === '.' || key === ',') {
    return Boolean(allowed.point) && !others.includes('.') && !(negative && start === 1)
  }
  return key >= '0' && key <= '9'
}

/** Moves the caret after this many characters, not counting the commas between groups. */
function moveCaret(input: HTMLInputElement, characters: number) {
  let position = 0
  for (let left = characters; left > 0 && position < input.value.length; position++) {
    if (input.value[position] !== ',') left--
  }
  input.setSelectionRange(position, position)
}
