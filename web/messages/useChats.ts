import { inbox } from '@common/backend/support'
import { call } from '@common/halves/half'
import { pageOf, usePages } from '@common/asking/paging'

/** The chats of the member's orders, the latest first. */
export function useChats() {
  const chats = usePages(async (page, limit) => pageOf(await call(inbox.conversations, { page, limit })))
  return chats
}
