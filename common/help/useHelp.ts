import { succeeded } from '../backend/endpoint'
import { messages } from '../backend/messages'
import { call } from '../halves/half'
import { useFirstLoad } from '../asking/useFirstLoad'
import { shallowRef } from 'vue'
import { categories, shelvesOf, type Shelf } from './shelves'

/** All shelves of the help centre, in the user's language. Those that couldn't be had are missing. */
export function useHelp(language: string) {
  const shelves = shallowRef<readonly Shelf[]>([])
  const load = useFirstLoad(async () => {
    const answers = await Promise.all(
      categories.map(({ id }) => call(messages.articles, { cate: id, lang: language, pageSize: 50 })),
    )
    shelves.value = shelvesOf(answers.map((answer) => answer.data?.content))
    return answers.some((answer) => succeeded(answer)) || (answers[0] ?? false)
  })
  return { shelves, load }
}

export const useHelpArticle = (id?: string) =>
  useFirstLoad(
    () => call(messages.article, { id: id ?? '' }),
    () => id || undefined,
  )
