import { readArticles, readMessages, type ArticleSummary, type Message } from '../records/messages'
import type { Page } from '../records/wallets'
import { ask, form } from './endpoint'

/** What the exchange tells its members, and its help centre. */
export const messages = {
  unreadCount: ask<object, number>('/uc/message/unreadCount'),
  list: ask<{ pageNo: number; pageSize: number }, Page<Message>>('/uc/message/page', { parse: readMessages }),
  markAllRead: form<{ readNotice?: true; readPrivate?: true }>('/uc/message/markAllRead', {
    defaults: {
      readNotice: true,
      readPrivate: true,
    },
  }),
  articles: ask<
    { pageNo?: number; pageSize?: number; cate?: number | string; lang?: string },
    Page<ArticleSummary>
  >('/uc/ancillary/more/help/page', { defaults: { pageNo: 1, pageSize: 20 }, parse: readArticles }),
  article: ask<{ id: number | string }, { title: string; content: string }>('/uc/ancillary/more/help/detail'),
}
