import { readArticles, readMessages, type ArticleSummary, type Message } from '../records/messages'
import type { Page } from '../records/wallets'
import { ask, form, reading } from './endpoint'

/** What the exchange tells its members, and its help centre. */
export const messages = {
  unreadCount: ask<object, number>('/uc/message/unreadCount'),
  list: reading(ask<{ pageNo: number; pageSize: number }, Page<Message>>('/uc/message/page'), readMessages),
  markAllRead: form<{ readNotice?: true; readPrivate?: true }>('/uc/message/markAllRead', {
    readNotice: true,
    readPrivate: true,
  }),
  articles: reading(
    ask<{ pageNo?: number; pageSize?: number; cate?: number | string; lang?: string }, Page<ArticleSummary>>(
      '/uc/ancillary/more/help/page',
      { pageNo: 1, pageSize: 20 },
    ),
    readArticles,
  ),
  article: ask<{ id: number | string }, { title: string; content: string }>('/uc/ancillary/more/help/detail'),
}
