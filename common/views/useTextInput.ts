import type { Ref } from 'vue'
import { cleanLine } from '../texts/cleanInput'
import { useDraftText } from './draftText'

export interface Writing {
  /** What may stay of a text. It is asked before the user sees the text. */
  clean: (text: string) => string
  /** What the owner gets: without the blanks around a word, unless this says otherwise. */
  tidy?: (text: string) => string
  /** What a text means already in which an input method has set letters apart that aren't a word yet. */
  begun?: (text: string) => string
}

/**
 * A field for words, names and codes, which may be unfinished while the user types. Numbers have `useMaskedInput`.
 *
 *     const { shown, listeners } = useWriting(model, () => ({ clean: seenIn }))
 *     <input :value="shown" v-on="listeners" />
 */
export function useTextInput(model: Ref<string>, rules: () => Writing) {
  const { shown, keep, finish } = useDraftText(model)

  function take(event: Event): void {
    const { target: input } = event
    if (!(input instanceof HTMLInputElement)) return
    const { clean, tidy = cleanLine, begun = tidy } = rules()
    const { value, selectionEnd } = input
    // Whatever was written into the field now would end up among the letters of the input method.
    if (event instanceof InputEvent && event.isComposing) return keep(value, begun(value))
    const kept = clean(value)
    if (kept !== value) {
      input.value = kept
      // What stands behind the caret stays there. A field for mail addresses doesn't tell where that is.
      const caret = selectionEnd && Math.max(0, kept.length - value.length + selectionEnd)
      if (caret !== null) input.setSelectionRange(caret, caret)
    }
    keep(kept, tidy(kept))
  }

  return { shown, listeners: { input: take, compositionend: take, blur: finish } }
}
