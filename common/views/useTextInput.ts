import type { Ref } from 'vue'
import { cleanLine } from '../texts/cleanInput'
import { useDraftText } from './draftText'

export interface TextInputRules {
  /** Removes what isn't allowed, before the text appears. */
  clean: (text: string) => string
  /** Converts the text for `model`. By default it removes spaces at both ends. */
  tidy?: (text: string) => string
  /** Like `tidy`, while an input method is composing a word. */
  begun?: (text: string) => string
}

/**
 * Handles an input for texts. Numbers have `useMaskedInput`.
 *
 *     const { shown, listeners } = useTextInput(model, () => ({ clean: cleanText }))
 *     <input :value="shown" v-on="listeners" />
 */
export function useTextInput(model: Ref<string>, rules: () => TextInputRules) {
  const { shown, keep, finish } = useDraftText(model)

  function handleInput(event: Event): void {
    const { target: input } = event
    if (!(input instanceof HTMLInputElement)) return
    const { clean, tidy = cleanLine, begun = tidy } = rules()
    const { value, selectionEnd } = input
    // Changing the field now would confuse the input method.
    if (event instanceof InputEvent && event.isComposing) return keep(value, begun(value))
    const cleaned = clean(value)
    if (cleaned !== value) {
      input.value = cleaned
      // Keeps the text after the caret there. Fields of type "email" have no caret position.
      const caret = selectionEnd && Math.max(0, cleaned.length - value.length + selectionEnd)
      if (caret !== null) input.setSelectionRange(caret, caret)
    }
    keep(cleaned, tidy(cleaned))
  }

  return { shown, listeners: { input: handleInput, compositionend: handleInput, blur: finish } }
}
