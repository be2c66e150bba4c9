import { loadTexts, type ShellTexts } from '@common/texts'
import { setDictionary } from '@common/texts/translate'
import { defineStore } from 'pinia'
import { computed, type ComputedRef, ref, shallowRef } from 'vue'
import { loadWithRetry } from '@common/async/loadWithRetry'

export const useI18nStore = defineStore('i18n', () => {
  const langCode = ref('zh_CN')
  /** Set before the first page is drawn. */
  const language = shallowRef<ShellTexts>()
  setDictionary(() => language.value ?? {})
  let requestedCode = ''

  /**
   * Callers save the choice under `quon_lang_code` on the device. Resolves with false if another language was chosen
   * meanwhile.
   */
  async function setLangCode(code: string): Promise<boolean> {
    requestedCode = code
    const texts = await loadWithRetry(() => loadTexts(code))
    if (code !== requestedCode) return false
    language.value = texts
    langCode.value = code
    return true
  }

  return { langCode, language, setLangCode }
})

export function useTexts(): ComputedRef<ShellTexts> {
  const i18n = useI18nStore()
  return computed(() => {
    if (!i18n.language) throw new Error('call setLangCode first')
    return i18n.language
  })
}
