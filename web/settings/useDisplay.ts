/*
 * Gives screens the languages and currencies to choose from, and the current choice of each. A
 * choice is read from the root store; setting one also saves it in localStorage and posts it to
 * the app. The built-in languages are offered at once, and replaced when the dictionary service
 * names its own.
 */
import { hasValues } from '@common/json'
import { readSettings } from '@common/settings'
import { languages as ownList } from '@common/texts/languages'
import { cookies, fetchRelayed } from '@kit/page'
import { computed, shallowRef } from 'vue'
import { post } from '../page/bridge'
import { speak } from '../session/dictionary'
import { useRootStore } from '../session/rootStore'

interface Language {
  value: string
  name: string
}

/** In which language the app speaks, and in which currency it counts. */
export function useDisplay() {
  const root = useRootStore()
  const languages = shallowRef<readonly Language[]>(ownList)
  // An empty list means there was no usable answer, so the built-in one stays. fetchLanguages
  // catches its own errors, so there is no rejection to handle here.
  void fetchLanguages().then((list) => list.length && (languages.value = list))

  return {
    languages,
    language: computed({
      get: () => root.langCode,
      set(langCode) {
        localStorage.setItem('quon_lang_code', langCode)
        cookies.set('quon_lang', langCode, 36_500)
        post({ action: 'setLanguage', langCode })
        void speak(langCode)
      },
    }),
    currencies: root.currencyList.map(({ code }) => ({ value: code, text: code.toUpperCase() })),
    currency: computed({
      get: () => root.currency,
      // The store comes first, so the new currency counts on this page even if saving it throws.
      set(currency) {
        root.setCurrency(currency)
        localStorage.setItem('quon_currency', currency)
        post({ action: 'setCurrency', currency })
      },
    }),
  }
}

/** What the dictionary service can speak; nothing when it doesn't say. */
async function fetchLanguages(): Promise<Language[]> {
  // Covers the request, its limit of 30 seconds and the parsing: a failure in one of them gives an
  // empty list.
  try {
    const response = await fetchRelayed(`${readSettings().dictionary}/api/getLanguageDic`, {
      signal: AbortSignal.timeout(30_000),
    })
    const answer: unknown = await response.json()
    // Without code 200 and an array, the answer counts as naming no languages.
    const list =
      hasValues(answer, 'code') && answer.code === 200 && Array.isArray(answer.data) ? answer.data : []
    return list.filter((entry: unknown): entry is Language => hasValues(entry, 'value', 'name'))
  } catch {
    return []
  }
}
