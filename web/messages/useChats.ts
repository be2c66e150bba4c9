import { succeeded } from '@common/backend/endpoint'
import { inbox } from '@common/backend/support'
import { call, usePage } from '@common/half'
import { usePages } from '@common/paging'

/** The chats of the member's orders, the latest first. */
export function useChats() {
  const chats = usePages(async (page, limit) => {
    const answer = await call(inbox.conversations, { page, limit })
    if (!succeeded(answer) || !answer.data) return answer
    return { rows: answer.data.records, total: answer.data.total }
  })
  usePage().onReturn(() => void chats.refresh({ quiet: true }))
  return chats
}
