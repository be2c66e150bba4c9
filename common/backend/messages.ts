import type { Page } from '../records/wallets'
import { form } from './endpoint'

/** What the exchange tells its members, and its help centre. */
export const messages = {
  unreadCount: form<object, number>('/uc/message/unreadCount'),
  list: form<{ pageNo: number; pageSize: number }, Page<unknown>>('/uc/message/page'),
  markAllRead: form<{ readNotice?: true; readPrivate?: true }>('/uc/message/markAllRead', {
    readNotice: true,
    readPrivate: true,
  }),
  articles: form<
    { pageNo?: number; pageSize?: number; cate?: number | string; lang?: string },
    Page<unknown>
  >('/uc/ancillary/more/help/page', { pageNo: 1, pageSize: 20 }),
  article: form<{ id: number | string }, { title: string; content: string }>(
    '/uc/ancillary/more/help/detail',
  ),
}
