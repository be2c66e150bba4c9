/*
 * Loads the articles of one category; the language is read inside the request, so a reload uses
 * the one then selected.
 */
import { useAsyncData } from '@common/async/useAsyncData'
import { messages } from '@common/backend/messages'
import { call } from '@common/runtime/runtime'
import { useLanguage } from '../../session/useLanguage'

export function useQuestions(category: number) {
  const { langCode } = useLanguage()
  return useAsyncData(() => call(messages.articles, { cate: category, lang: langCode.value }))
}
