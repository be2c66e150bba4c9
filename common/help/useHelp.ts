/*
 * Loads help articles for Vue components: the sections of all categories together, or one article
 * by its id.
 */
import { succeeded } from '../backend/endpoint'
import { messages } from '../backend/messages'
import { call } from '../runtime/runtime'
import { useAsyncData } from '../async/useAsyncData'
import { shallowRef } from 'vue'
import { helpCategories, helpSections, type HelpSection } from './sections'

export function useHelpSections(language: string) {
  const sections = shallowRef<readonly HelpSection[]>([])
  const load = useAsyncData(async () => {
    const responses = await Promise.all(
      helpCategories.map(({ id }) => call(messages.articles, { cate: id, lang: language, pageSize: 50 })),
    )
    // `Promise.all` keeps the order of the categories, which `helpSections` needs; a response
    // without data counts as a failed list.
    sections.value = helpSections(responses.map((response) => response.data?.content))
    // One success is enough for the whole load; otherwise the first response stands for them all.
    return responses.some((response) => succeeded(response)) || (responses[0] ?? false)
  })
  return { sections, load }
}

export const useHelpArticle = (id?: string) =>
  useAsyncData(
    () => call(messages.article, { id: id ?? '' }),
    () => id || undefined,
  )
