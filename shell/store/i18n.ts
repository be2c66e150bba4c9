import { loadTexts, type ShellTexts } from '@common/texts'
import { defineStore } from 'pinia'
import { computed, type ComputedRef, ref, shallowRef } from 'vue'

export const useI18nStore = defineStore('i18n', () => {
  const langCode = ref('zh_CN')
  /** The dictionary of that language. It is there before the first page is. */
  const language = shallowRef<ShellTexts>()
  let wanted = ''

  /**
   * Fetches the language's texts, then switches. Callers keep the choice under `quon_lang_code` on the device.
   * A later choice wins, however late the texts of the earlier one arrive.
   */
  async function setLangCode(code: string): Promise<void> {
    wanted = code
    const texts = await loadTexts(code)
    if (code !== wanted) return
    language.value = texts
    langCode.value = code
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
