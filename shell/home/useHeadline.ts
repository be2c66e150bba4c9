/*
 * Asks the platform for a single announcement and offers it as the headline, with useNews keeping
 * it per language.
 */
import { articles } from '@common/backend/articles'
import { succeeded } from '@common/backend/endpoint'
import { computed } from 'vue'
import { callPlatform } from '../requests/platform'
import { useNews } from './useNews'

/** The latest that the exchange has announced. */
export function useHeadline(pulls: () => number) {
  const { entries, isEmpty } = useNews('home_notices', pulls, async () => {
    const answer = await callPlatform(articles.announcements, { pageSize: 1 })
    return succeeded(answer, 200) ? answer.data?.articles : undefined
  })
  // The headline is undefined both before anything is known and when the list is empty; isEmpty is
  // true only for the latter.
  return { headline: computed(() => entries.value[0]), isEmpty }
}
