/*
 * Loads one announcement for the home tab through useStoredContent, which shows the stored one
 * first.
 */
import { articles } from '@common/backend/articles'
import { succeeded } from '@common/backend/endpoint'
import { computed } from 'vue'
import { callPlatform } from '../requests/platform'
import { useStoredContent } from './useStoredContent'

export function useAnnouncement(refreshCount: () => number) {
  // An unsuccessful response gives undefined, which leaves the entries already shown in place.
  const { entries, isEmpty } = useStoredContent('home_notices', refreshCount, async () => {
    const response = await callPlatform(articles.announcements, { pageSize: 1 })
    return succeeded(response, 200) ? response.data?.articles : undefined
  })
  return { announcement: computed(() => entries.value[0]), isEmpty }
}
