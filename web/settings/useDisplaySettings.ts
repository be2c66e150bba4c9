import { deviceStorage } from '@common/runtime/deviceStorage'
import { hasValues } from '@common/records/json'
import { readSettings } from '@common/runtime/settings'
import { languages } from '@common/texts/languages'
import { cookies, fetchRelayed } from '@kit/page'
import { computed, shallowRef } from 'vue'
import { post } from '../page/bridge'
import { refreshTexts, setPageLanguage } from '../session/dictionary'
import { useRootStore } from '../session/rootStore'

export function useDisplaySettings() {
  const root = useRootStore()
  const supportedCodes = shallowRef<readonly string[]>()
  void fetchLanguages().then((codes) => (supportedCodes.value = codes))

  return {
    languages: computed(() => {
      const supported = languages.filter(({ value }) => supportedCodes.value?.includes(value))
      return supported.length ? supported : languages
    }),
    language: computed({
      get: () => root.langCode,
      set(langCode) {
        deviceStorage.language.set(langCode)
        cookies.set('quon_lang', langCode, 36_500)
        post({ action: 'setLanguage', langCode })
        void setPageLanguage(langCode).then(refreshTexts)
      },
    }),
    currencies: root.currencyList.map(({ code }) => ({ value: code, text: code.toUpperCase() })),
    currency: computed({
      get: () => root.currency,
      set(currency) {
        root.setCurrency(currency)
        deviceStorage.currency.set(currency)
        post({ action: 'setCurrency', currency })
      },
    }),
  }
}

async function fetchLanguages(): Promise<string[]> {
  try {
    const response = await fetchRelayed(`${readSettings().dictionary}/api/getLanguageDic`, {
      signal: AbortSignal.timeout(30_000),
    })
    const body: unknown = await response.json()
    const list = hasValues(body, 'code') && body.code === 200 && Array.isArray(body.data) ? body.data : []
    return list.flatMap((entry: unknown) => (hasValues(entry, 'value') ? String(entry.value) : []))
  } catch {
    return []
  }
}
