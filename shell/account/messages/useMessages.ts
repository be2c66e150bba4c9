/*
 * Pages through a member's messages and starts again when the member changes.
 */
import { succeeded } from '@common/backend/endpoint'
import { messages } from '@common/backend/messages'
import { usePages } from '@common/async/paging'
import { call } from '../../requests/exchange'
import { resetOnMemberChange } from '../../session/resetOnMemberChange'

/** Loading the messages marks them all as read. */
export function useMessages() {
  const list = usePages(async (pageNo, pageSize) => {
    const response = await call(messages.list, { pageNo, pageSize })
    // A failed page goes back as it is, before anything is marked as read.
    if (!succeeded(response)) return response
    // Not awaited, so the rows don't wait for it.
    void call(messages.markAllRead)
    return { rows: response.data?.content ?? [] }
  })
  resetOnMemberChange(list)
  return list
}
