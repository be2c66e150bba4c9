import type { Ref } from 'vue'
import type { InputState, InputRules } from '../numbers/inputRules'
import { useDraftText } from './draftText'

/** Where the phone's region writes a comma before decimals, its keyboard may have no point. */
export function hasDecimalComma(): boolean {
  try {
    return new Intl.NumberFormat(navigator.language).format(1.5).includes(',')
  } catch {
    // Some phones name a language that isn't one, such as "C".
    return false
  }
}

/**
 * A field in which every key and every pasted text goes by rules. `model` always holds the tidy text; `shownHoldings` is what
 * the user sees while he types, and may be unfinished until he leaves.
 *
 *     const { shown, listeners } = useTyping(model, () => typedNumber({ decimals: 2 }))
 *     <input :value="shown" v-on="listeners" />
 *
 * Browsers say beforehand what a key is going to do. What they are left to do, the person can undo. Keyboards that
 * compose their texts can't be stopped: there the rules are applied afterwards.
 */
export function useMaskedInput(model: Ref<string>, rules: () => InputRules) {
  const { shown, keep, finish } = useDraftText(model)

  /** The field when it was looked at last. */
  let before = empty
  /** What the browser is about to make of it, which is right. */
  let awaited: string | undefined
  let isWriting = false
  /** All that has ever stood in the field. */
  const known = new Set<string>()

  function look(input: HTMLInputElement): InputState {
    const { value: text, selectionStart, selectionEnd } = input
    const [from, to] = [selectionStart ?? text.length, selectionEnd ?? text.length]
    if (text !== before.text || from !== before.from || to !== before.to) before = { text, from, to }
    known.add(text)
    return before
  }

  function take(input: HTMLInputElement): void {
    const { text } = look(input)
    keep(text, rules().tidy(text))
  }

  const press = (field: InputState, keys: string) => [...keys].reduce(rules().press, field)

  function paste(field: InputState, text: string): InputState {
    const read = rules().read(text)
    return read === undefined ? field : { text: read, from: read.length, to: read.length }
  }

  /** Puts the field into another state, by the only way that the person can undo. */
  function write(input: HTMLInputElement, next: InputState): void {
    const { from, to, put } = changeOf(input.value, next.text)
    if (put || from < to) {
      isWriting = true
      input.setSelectionRange(from, to)
      if (!document.execCommand?.(put ? 'insertText' : 'delete', false, put)) input.value = next.text
      isWriting = false
    }
    input.setSelectionRange(next.from, next.to)
    before = next
    take(input)
  }

  /** What no listener could stop. */
  function settle(input: HTMLInputElement, how?: string): void {
    const { value } = input
    if (value === awaited || value === before.text || !value) return take(input)
    // A browser that fills in forms, say.
    if (!how) return write(input, paste(before, value))
    const { from, to, put } = changeOf(before.text, value)
    const field = { text: before.text, from, to }
    const next = isPasted(how, put) ? paste(field, put) : press(field, put)
    if (!put || next.text === value) take(input)
    else write(input, next)
  }

  const listeners = {
    beforeinput(event: Event) {
      if (isWriting || !(event instanceof InputEvent) || event.isComposing) return
      const input = inputOf(event)
      const { inputType, data, dataTransfer } = event
      const field = look(input)
      awaited = undefined
      const text = data ?? dataTransfer?.getData('text/plain')
      if (!text || !event.cancelable || !inputType.startsWith('insert')) return
      const next = isPasted(inputType, text) ? paste(field, text) : press(field, text)
      const untouched = field.text.slice(0, field.from) + text + field.text.slice(field.to)
      if (next.text === untouched) return void (awaited = untouched)
      event.preventDefault()
      if (next.text === field.text) before = next
      else write(input, next)
    },
    input(event: Event) {
      if (isWriting) return
      const input = inputOf(event)
      const how = event instanceof InputEvent ? event.inputType : ''
      // Letters that an input method hasn't made digits of yet are left alone.
      if (event instanceof InputEvent && event.isComposing && /[^\d.,]/.test(input.value)) return
      if (how.startsWith('delete')) take(input)
      // Browsers undo across what others have put into the field, and make texts up that never stood there.
      else if (how.startsWith('history') && !known.has(input.value)) write(input, before)
      else if (how.startsWith('history')) take(input)
      else settle(input, how)
    },
    compositionstart: (event: Event) => void look(inputOf(event)),
    compositionend: (event: Event) => settle(inputOf(event), 'insertCompositionText'),
    blur() {
      finish()
      before = empty
    },
  }
  return { shown, listeners }
}

const empty: InputState = { text: '', from: 0, to: 0 }

/** Several characters at once are pasted, too, when a keyboard offers what was copied. */
const isPasted = (how: string, text: string) =>
  /Paste|Drop|Replacement/.test(how) || (how === 'insertText' && !/^(?:.|\d+)$/u.test(text))

/** What has to be put where to make one text of another. */
function changeOf(text: string, next: string): { from: number; to: number; put: string } {
  let from = 0
  while (from < text.length && from < next.length && text[from] === next[from]) from++
  let behind = 0
  const most = Math.min(text.length, next.length) - from
  while (behind < most && text.at(-1 - behind) === next.at(-1 - behind)) behind++
  return { from, to: text.length - behind, put: next.slice(from, next.length - behind) }
}

function inputOf({ target }: Event): HTMLInputElement {
  if (target instanceof HTMLInputElement) return target
  throw new Error('typing needs an input')
}
