/*
 * Describes the requests for messages and help articles. Both lists come as a `Page` and pass
 * through a reader that brings their entries into shape, while the unread count and a single
 * article name no parser. `markAllRead` has both flags on by default, so a caller needs no
 * arguments to mark both kinds.
 */
import { readArticles, readMessages, type ArticleSummary, type Message } from '../records/messages'
import type { Page } from '../records/wallets'
import { queryForm, form } from './endpoint'

export const messages = {
  unreadCount: queryForm<object, number>('/uc/message/unreadCount'),
  list: queryForm<{ pageNo: number; pageSize: number }, Page<Message>>('/uc/message/page', {
    parse: readMessages,
  }),
  markAllRead: form<{ readNotice?: true; readPrivate?: true }>('/uc/message/markAllRead', {
    defaults: {
      readNotice: true,
      readPrivate: true,
    },
  }),
  articles: queryForm<
    { pageNo?: number; pageSize?: number; cate?: number | string; lang?: string },
    Page<ArticleSummary>
  >('/uc/ancillary/more/help/page', { defaults: { pageNo: 1, pageSize: 20 }, parse: readArticles }),
  article: queryForm<{ id: number | string }, { title: string; content: string }>(
    '/uc/ancillary/more/help/detail',
  ),
}
