import { markets } from '@common/backend/markets'
import { succeeded } from '@common/backend/endpoint'
import { useAsyncData } from '@common/async/useAsyncData'
import { bus } from '@kit'
import { shallowRef } from 'vue'
import { call } from '../../requests/exchange'
import { useI18nStore } from '../../session/i18n'

export const all = 'all'

/**
 * The zones of the spot market that the exchange names, and the one that is shown. Pairs name their zones in the language in
 * which they were asked for: `renamed` is called once the zones have come in another one.
 */
export function useZones(renamed: () => void) {
  const i18n = useI18nStore()
  const zones = shallowRef<readonly string[]>([])
  const active = shallowRef(all)
  let spoken = i18n.langCode

  /** Without an answer the zones stay as they are. */
  async function load(): Promise<boolean> {
    const { langCode } = i18n
    const answer = await call(markets.zones)
    if (!succeeded(answer) || langCode !== i18n.langCode) return false
    zones.value = [...new Set(answer.data?.map(({ label }) => label))]
    if (!zones.value.includes(active.value)) active.value = all
    if (langCode !== spoken) renamed()
    spoken = langCode
    return true
  }
  const names = useAsyncData(load, () => i18n.langCode)

  bus.on('setLanguage', () => {
    active.value = all
    // The language is chosen on another page, and back here everything has its name.
    void names.again()
  })

  return { zones, active }
}
