import type { Directive } from 'vue'
import { groupTyped, keepDigits, withPoint } from '../fields'

export interface NumberField {
  /** Most decimals that the field takes, 10 unless given. */
  decimals?: number
}

interface Field extends Required<NumberField> {
  release(): void
}

const fields = new WeakMap<HTMLElement, Field>()

/**
 * Lets only a number into a field: `<input v-number-input.point="{ decimals: 4 }" inputmode="decimal" />`.
 * `point` allows decimals, `minus` a minus sign, `separat` groups the digits while they are typed. The field's model
 * gets the cleaned text, and a "change" event follows every change.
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
      if (input && !fits(event, input, modifiers)) event.preventDefault()
    }

    function tidy(event: Event) {
      if (!input) return
      const caret = input.selectionStart
      let typed = input.value
      // Where people write a decimal comma, the keyboard of a phone has no point.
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

    // Before the model reads the field, so that it never sees an unclean text.
    input.addEventListener('input', tidy, { capture: true })
    input.addEventListener('keydown', filterKey)
    function release() {
      input?.removeEventListener('input', tidy, { capture: true })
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

/** May this key be pressed here? Keys that type nothing always may. */
function fits(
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

/** Puts the caret behind as many characters as stood before it, not counting the commas between groups. */
function moveCaret(input: HTMLInputElement, characters: number) {
  let place = 0
  for (let left = characters; left > 0 && place < input.value.length; place++) {
    if (input.value[place] !== ',') left--
  }
  input.setSelectionRange(place, place)
}
