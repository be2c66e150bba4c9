/*
 * Fetches help articles from the exchange: one request per category fills the shelves, and one by
 * id gets a single article. Both go through `useFirstLoad`.
 */
import { succeeded } from '@common/backend/endpoint'
import { messages } from '@common/backend/messages'
import { useFirstLoad } from '@common/page/useFirstLoad'
import { shallowRef } from 'vue'
import { call } from '../../requests/exchange'
import { useI18nStore } from '../../session/i18n'
import { categories, shelvesOf, type Shelf } from './articles'

/** All shelves of the help centre, in the user's language. */
export function useHelp() {
  const shelves = shallowRef<readonly Shelf[]>([])
  const load = useFirstLoad(async () => {
    const lang = useI18nStore().langCode
    // The requests run side by side, yet the answers keep the order of `categories`.
    const answers = await Promise.all(
      categories.map(({ id }) => call(messages.articles, { cate: id, lang, pageSize: 50 })),
    )
    shelves.value = shelvesOf(answers.map((answer) => answer.data?.content))
    // One category that succeeds is enough; the load counts as failed only if all of them fail.
    return answers.some((answer) => succeeded(answer))
  })
  return { shelves, load }
}

export const useHelpArticle = (id?: string) =>
  useFirstLoad(
    () => call(messages.article, { id: id ?? '' }),
    () => id || undefined,
  )
