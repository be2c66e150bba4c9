import { loadTexts, type ShellTexts } from '@common/texts'
import { setDictionary } from '@common/texts/translate'
import { defineStore } from 'pinia'
import { computed, type ComputedRef, ref, shallowRef } from 'vue'
import { loadWithRetry } from '@common/async/loadWithRetry'

export const useI18nStore = defineStore('i18n', () => {
  const langCode = ref('zh_CN')
  /** The dictionary of that language. It is there before the first page is. */
  const language = shallowRef<ShellTexts>()
  setDictionary(() => language.value ?? {})
  let wanted = ''

  /**
   * Fetches the language's texts, however long that takes, then switches. Callers keep the choice under
   * `quon_lang_code` on the device. False: a later choice has come in between.
   */
  async function setLangCode(code: string): Promise<boolean> {
    wanted = code
    const texts = await loadWithRetry(() => loadTexts(code))
    if (code !== wanted) return false
    language.value = texts
    langCode.value = code
    return true
  }

  return { langCode, language, setLangCode }
})

/** The texts of the language in use: `const t = useTexts()`, and in the view `{{ t.shouye }}`. */
export function useTexts(): ComputedRef<ShellTexts> {
  const i18n = useI18nStore()
  return computed(() => {
    if (!i18n.language) throw new Error('no language is chosen yet (setLangCode)')
    return i18n.language
  })
}
