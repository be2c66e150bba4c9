/*
 * Loads the names of the coin zones and keeps the chosen one valid. A language change resets the
 * choice and starts another load, whose success tells the caller that the names have changed.
 */
import { markets } from '@common/backend/markets'
import { succeeded } from '@common/backend/endpoint'
import { useAsyncData } from '@common/async/useAsyncData'
import { bus } from '@kit'
import { shallowRef } from 'vue'
import { call } from '../../requests/exchange'
import { useI18nStore } from '../../session/i18n'

export const allZones = 'all'

/**
 * Tickers name their zones in the language of the request, so `onRename` is called when the zones have loaded in
 * another one.
 */
export function useZones(onRename: () => void) {
  const i18n = useI18nStore()
  const zones = shallowRef<readonly string[]>([])
  const active = shallowRef(allZones)
  let loadedLanguage = i18n.langCode

  async function load(): Promise<boolean> {
    // Noted before the request, so an answer in a language that was left meanwhile is discarded.
    const { langCode } = i18n
    const response = await call(markets.zones)
    if (!succeeded(response) || langCode !== i18n.langCode) return false
    // Labels may repeat, and an answer without data gives an empty list.
    zones.value = [...new Set(response.data?.map(({ label }) => label))]
    if (!zones.value.includes(active.value)) active.value = allZones
    if (langCode !== loadedLanguage) onRename()
    // Set only on success. If a load in ko_KR fails after one in en_US, the next success still
    // sees a difference and calls onRename.
    loadedLanguage = langCode
    return true
  }
  const zonesLoad = useAsyncData(load, () => i18n.langCode)

  bus.on('setLanguage', () => {
    active.value = allZones
    void zonesLoad.again()
  })

  return { zones, active }
}
