import { keptList } from '@common/runtime/deviceStorage'
import { computed, shallowRef, watch } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { useI18nStore } from '../session/i18n'

/**
 * What the exchange says on the home tab, in the user's language. That of the last visit is there at once, so that
 * nothing below it moves. `queryForm` gives nothing when it can't be had, `pulls` tells when it is to be renewed.
 */
export function useNews<Entry>(
  name: string,
  pulls: () => number,
  ask: () => Promise<readonly Entry[] | undefined>,
) {
  const i18n = useI18nStore()
  const key = () => `${name}_${i18n.langCode}`
  const entries = shallowRef(keptList<Entry>(key()).get())

  const load = useAsyncData(async () => {
    const askedFor = key()
    const found = await ask()
    if (!found || askedFor !== key()) return false
    entries.value = found
    keptList<Entry>(askedFor).set(found)
    return true
  }, key)
  watch(pulls, () => void load.renew())

  return {
    entries: computed(() => entries.value ?? []),
    isEmpty: computed(() => entries.value?.length === 0),
  }
}
