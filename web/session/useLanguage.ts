import { textAt } from '@common/texts/say'
import type { WebTextKey } from '@common/texts/web'
import { storeToRefs } from 'pinia'
import { computed } from 'vue'
import { useRootStore } from './rootStore'

const languageOp = [
  { label: '简体', value: 'zh_CN' },
  { label: '繁体', value: 'zh_TW' },
]

/** The texts of the user's language: `t('logout.name')`. A text that isn't there is empty. */
export function useLanguage() {
  const store = useRootStore()
  const { langCode, language } = storeToRefs(store)

  const t = (key: WebTextKey): string => textAt(store.language, key)

  const langName = computed(() => languageOp.find(({ value }) => value === langCode.value)?.label)
  return { t, langCode, langName, language, languageOp }
}
