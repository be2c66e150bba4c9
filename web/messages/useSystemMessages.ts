import { succeeded } from '@common/backend/endpoint'
import { messages } from '@common/backend/messages'
import { inbox } from '@common/backend/support'
import { call } from '@common/halves/half'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { pageOf, usePages } from '@common/asking/paging'
import { readyForMarkup } from '@common/texts/richText'

/** Everything that the exchange has told the member. Whatever has come here counts as read. */
export const useSystemMessages = () =>
  usePages(async (pageNo, pageSize) => {
    const [answer] = await Promise.all([call(messages.list, { pageNo, pageSize }), readyForMarkup()])
    if (pageNo === 1 && succeeded(answer)) void call(messages.markAllRead)
    return pageOf(answer)
  })

/** One of them. */
export const useSystemMessage = (sid: string) =>
  useFirstLoad<{ title: string; content: string }>(async () => {
    const answer = await call(inbox.message, { sid })
    if (typeof answer.message === 'object') return { code: 0, data: answer.message }
    return 'code' in answer && { ...answer, data: undefined }
  })
