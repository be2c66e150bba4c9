import { listParser, listsParser } from '../records/lists'
import { get } from './endpoint'

/** Shown at the top of the trading tabs. */
export interface SystemNotice {
  id: number | string
  title: string
  html_url: string
}

export interface Announcement {
  title: string
  /** The same as `title`. */
  name?: string
  /** HTML. */
  body?: string
  updated_at?: string
  html_url: string
}

export interface FoundAnnouncement {
  name: string
  /** HTML: the part of the text that matches. */
  snippet?: string
  updated_at?: string
  html_url: string
}

/** Articles of the platform back end. Those of the help centre are in `messages`. */
export const articles = {
  systemNotices: get<{ pageNo?: number; pageSize?: number }, SystemNotice[]>('/api/notice/system', {
    defaults: {
      pageNo: 1,
      pageSize: 5,
    },
    parse: listParser('id', 'title'),
  }),
  /** Newest first. */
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
