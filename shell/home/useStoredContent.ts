import { storedList } from '@common/runtime/deviceStorage'
import { computed, shallowRef, watch } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { useI18nStore } from '../session/i18n'

/**
 * Shows the stored content at once, so that nothing below it moves. `fetchEntries` resolves with `undefined` on
 * failure; each change of `refreshCount` reloads.
 */
export function useStoredContent<Entry>(
  name: string,
  refreshCount: () => number,
  fetchEntries: () => Promise<readonly Entry[] | undefined>,
) {
  const i18n = useI18nStore()
  const key = () => `${name}_${i18n.langCode}`
  const entries = shallowRef(storedList<Entry>(key()).get())

  const load = useAsyncData(async () => {
    const requestedKey = key()
    const loaded = await fetchEntries()
    if (!loaded || requestedKey !== key()) return false
    entries.value = loaded
    storedList<Entry>(requestedKey).set(loaded)
    return true
  }, key)
  watch(refreshCount, () => void load.refresh())

  return {
    entries: computed(() => entries.value ?? []),
    isEmpty: computed(() => entries.value?.length === 0),
  }
}
