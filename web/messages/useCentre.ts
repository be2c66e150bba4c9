import { articles } from '@common/backend/articles'
import { succeeded } from '@common/backend/endpoint'
import { inbox, type InboxSummary } from '@common/backend/support'
import { call } from '@common/halves/half'
import { latest } from '@common/asking/latest'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { usePages } from '@common/asking/paging'
import { computed, shallowRef } from 'vue'
import { callPlatform } from '../requests/platform'

/** What has come last, from whom and how much of it is unread, and the chats of the member's orders. */
export function useCentre() {
  /** Comes with each page of the chats. */
  const summary = shallowRef<InboxSummary>()
  const next = latest()
  const chats = usePages(async (page, limit) => {
    const isWanted = next()
    const answer = await call(inbox.home, { page, limit })
    if (!succeeded(answer) || !answer.data) return answer
    if (isWanted()) summary.value = answer.data
    return { rows: answer.data.ctcList, total: answer.data.total }
  })

  const news = useFirstLoad(async () => {
    const answer = await callPlatform(articles.announcements, { pageSize: 1 })
    return succeeded(answer, 200) ? { ...answer, code: 0 } : answer
  })

  return {
    chats,
    summary,
    /** What the member hasn't read yet comes first, however old it is. */
    lastChat: computed(() => {
      const { unReadCtcCount = 0, ctcLatestMessage = '', ctcLatestTime } = summary.value ?? {}
      if (unReadCtcCount > 0) return { text: ctcLatestMessage, time: ctcLatestTime }
      const [first] = chats.rows.value
      return first && { text: first.msgContent, time: first.createTime }
    }),
    newest: computed(() => news.data?.articles[0]),
    hasNews: computed(() => news.state === 'there'),
  }
}
