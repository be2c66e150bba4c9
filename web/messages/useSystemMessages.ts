/*
 * Loads the system messages page by page, and a single one by its `sid`.
 */
import { succeeded } from '@common/backend/endpoint'
import { messages } from '@common/backend/messages'
import { inbox } from '@common/backend/support'
import { call } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { pageOf, usePages } from '@common/async/paging'
import { preloadSanitizer } from '@common/texts/richText'

export const useSystemMessages = () =>
  usePages(async (pageNo, pageSize) => {
    // The sanitizer loads alongside the messages, so it is ready before their rows are shown.
    const [response] = await Promise.all([call(messages.list, { pageNo, pageSize }), preloadSanitizer()])
    // Not awaited: the list appears without waiting for the messages to be marked as read.
    if (pageNo === 1 && succeeded(response)) void call(messages.markAllRead)
    return pageOf(response)
  })

export const useSystemMessage = (sid: string) =>
  useAsyncData<{ title: string; content: string }>(async () => {
    const response = await call(inbox.message, { sid })
    // This endpoint delivers the content in `message` rather than in `data`.
    if (typeof response.message === 'object') return { code: 0, data: response.message }
    return 'code' in response && { ...response, data: undefined }
  })
