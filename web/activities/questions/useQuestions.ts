import { messages } from '@common/backend/messages'
import { call } from '@common/halves/half'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { useLanguage } from '../../session/useLanguage'

/** Articles of a category of the help centre, in the user's language. */
export function useQuestions(category: number | string) {
  const { langCode } = useLanguage()
  return useFirstLoad(() => call(messages.articles, { cate: category, lang: langCode.value }))
}
