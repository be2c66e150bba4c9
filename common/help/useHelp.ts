import { succeeded } from '../backend/endpoint'
import { messages } from '../backend/messages'
import { call } from '../halves/half'
import { useFirstLoad } from '../asking/useFirstLoad'
import { shallowRef } from 'vue'
import { categories, shelvesOf, type Shelf } from './shelves'

/** Loads all sections of the help centre, and leaves out those that fail. */
export function useHelp(language: string) {
  const shelves = shallowRef<readonly Shelf[]>([])
  const load = useFirstLoad(async () => {
    const responses = await Promise.all(
      categories.map(({ id }) => call(messages.articles, { cate: id, lang: language, pageSize: 50 })),
    )
    shelves.value = shelvesOf(responses.map((response) => response.data?.content))
    return responses.some((response) => succeeded(response)) || (responses[0] ?? false)
  })
  return { shelves, load }
}

export const useHelpArticle = (id?: string) =>
  useFirstLoad(
    () => call(messages.article, { id: id ?? '' }),
    () => id || undefined,
  )
