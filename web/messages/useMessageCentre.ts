/*
 * Gathers what the message centre shows: chats page by page, a summary of unread messages and the
 * latest news. One request serves both chats and summary, while the news comes from the platform
 * by a request of its own and can fail without affecting them.
 */
import { articles } from '@common/backend/articles'
import { succeeded } from '@common/backend/endpoint'
import { inbox, type InboxSummary } from '@common/backend/support'
import { call } from '@common/runtime/runtime'
import { staleGuard } from '@common/async/staleGuard'
import { useAsyncData } from '@common/async/useAsyncData'
import { usePages } from '@common/async/paging'
import { computed, shallowRef } from 'vue'
import { callPlatform } from '../requests/platform'

export function useMessageCentre() {
  /** Part of each response for a page of chats. */
  const summary = shallowRef<InboxSummary>()
  const startRequest = staleGuard()
  const chats = usePages(async (page, limit) => {
    // Has to be taken before the request, so that a late response can be told from the latest when
    // it arrives.
    const isLatest = startRequest()
    const response = await call(inbox.home, { page, limit })
    if (!succeeded(response) || !response.data) return response
    if (isLatest()) summary.value = response.data
    return { rows: response.data.ctcList, total: response.data.total }
  })

  const news = useAsyncData(async () => {
    const response = await callPlatform(articles.announcements, { pageSize: 1 })
    // The platform's 200 is rewritten to 0, the code of the other backend's successes.
    return succeeded(response, 200) ? { ...response, code: 0 } : response
  })

  return {
    chats,
    summary,
    /** Unread messages have priority over newer ones. */
    lastChat: computed(() => {
      const { unReadCtcCount = 0, ctcLatestMessage = '', ctcLatestTime } = summary.value ?? {}
      if (unReadCtcCount > 0) return { text: ctcLatestMessage, time: ctcLatestTime }
      // Without unread messages the first chat counts; with no chats the result is undefined.
      const [first] = chats.rows.value
      return first && { text: first.msgContent, time: first.createTime }
    }),
    latestNews: computed(() => news.data?.articles[0]),
    isNewsLoaded: computed(() => news.state === 'loaded'),
  }
}
