/*
 * Pages through the conversations of the inbox; `pageOf` turns each response into rows.
 */
import { inbox } from '@common/backend/support'
import { call } from '@common/runtime/runtime'
import { pageOf, usePages } from '@common/async/paging'

export const useChats = () =>
  usePages(async (page, limit) => pageOf(await call(inbox.conversations, { page, limit })))
