import { computed, type Ref, shallowRef } from 'vue'

/**
 * Separates the text that the user is typing, which may be incomplete, from the finished text in `model`. `shown` is the typed
 * text until the field loses focus or `model` changes from outside.
 */
export function useDraftText(model: Ref<string>) {
  const typed = shallowRef<{ text: string; tidy: string }>()
  return {
    shown: computed(() => (typed.value?.tidy === model.value ? typed.value.text : model.value)),
    keep(text: string, tidy: string): void {
      typed.value = { text, tidy }
      model.value = tidy
    },
    finish: () => void (typed.value = undefined),
  }
}
