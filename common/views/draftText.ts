import { computed, type Ref, shallowRef } from 'vue'

/**
 * A field whose owner always has the tidy text in `model`, while the user sees what he has typed, until he leaves. What
 * the owner puts there himself, or has made of the text, is seen at once.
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
