import { listParser, listsParser } from '../records/lists'
import { get } from './endpoint'

/** A line at the top of the trading tabs, with a page behind it. */
export interface SystemNotice {
  id: number | string
  title: string
  html_url: string
}

/** News of the exchange, with a page of its own. */
export interface Announcement {
  title: string
  /** The same once more: lists of messages read it here. */
  name?: string
  /** Markup. */
  body?: string
  /** When it was last changed, as a date. */
  updated_at?: string
  html_url: string
}

/** What a search among them has found. */
export interface FoundAnnouncement {
  name: string
  /** Markup: the part of the text that holds what was looked for. */
  snippet?: string
  updated_at?: string
  html_url: string
}

/** What the platform back end writes. The app's own help centre has its articles from the exchange. */
export const articles = {
  systemNotices: get<{ pageNo?: number; pageSize?: number }, SystemNotice[]>('/api/notice/system', {
    defaults: {
      pageNo: 1,
      pageSize: 5,
    },
    parse: listParser('id', 'title'),
  }),
  /** The newest comes first. */
  announcements: get<{ pageNo?: number; pageSize?: number }, { articles: Announcement[]; count: number }>(
    '/notice/list',
    {
      defaults: {
        pageNo: 1,
        pageSize: 5,
      },
      parse: listsParser({ articles: ['title'] }),
    },
  ),
  searchAnnouncements: get<{ keyword: string; type?: 'notice' }, { results: FoundAnnouncement[] }>(
    '/api/notice/search',
    {
      defaults: {
        type: 'notice',
      },
      parse: listsParser({ results: ['name'] }),
    },
  ),
}
