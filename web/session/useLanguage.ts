import { findText } from '@common/texts/translate'
import type { Translate } from '@common/texts/web'
import { storeToRefs } from 'pinia'
import { useRootStore } from './rootStore'

/** Translates into the user's language: `t('logout.name')`. Missing texts are empty. */
export function useLanguage() {
  const store = useRootStore()
  const { langCode, language } = storeToRefs(store)

  const t: Translate = (key) => findText(store.language, key)
  return { t, langCode, language }
}
