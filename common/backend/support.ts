import { listParser, listsParser } from '../records/lists'
import type { Page } from '../records/wallets'
import { queryForm, bareForm, form } from './endpoint'

interface PageQuery {
  limit?: number
  page: number
}
const defaults = { limit: 20 }

export const inbox = {
  home: queryForm<PageQuery, InboxSummary>('/uc/message/home', {
    defaults,
    parse: listsParser({ ctcList: ['otcOrderNo'] }),
  }),
  conversations: queryForm<PageQuery, { records: Conversation[]; total: number }>('/uc/message/ctc-page', {
    defaults,
    parse: listsParser({ records: ['otcOrderNo'] }),
  }),
  search: queryForm<PageQuery & { query: string }, { content: MessageHit[] }>('/uc/message/query', {
    defaults,
    parse: listsParser({ content: ['type'] }),
  }),
  /** Here `message` is the payload, not a text for the user. */
  message: bareForm<{ sid: string }, { message: { title: string; content: string } }>('/uc/message/detail'),
}

export interface InboxSummary {
  newest?: { time: number; content: string }
  unReadCount: number
  unReadCtcCount: number
  ctcLatestMessage?: string
  ctcLatestTime?: number
  ctcList: Conversation[]
  total: number
}

export interface Conversation {
  name: string
  online: boolean
  unreadCount: number
  createTime: number
  msgContent: string
  orderDirection: 0 | 1
  otcOrderNo: string
}

export interface MessageHit {
  /** 0: from the exchange, 1: from the chat of a trade. */
  type: 0 | 1
  title: string
  content: string
  time: number
  orderDirection?: 0 | 1
  otcOrderNo?: string
}

export const tickets = {
  /** The choices of a select field. With the code "tickets": the types of tickets. */
  choices: queryForm<{ code: string }, { id: number; content: string }[]>('/uc/dictionary/children', {
    parse: listParser('id', 'content'),
  }),
  add: form<{ type: number | string; mail?: string; comment: string; attachment?: string }>(
    '/uc/feedback/add',
    { tracking: 'repeatable' },
  ),
  list: queryForm<{ pageNo: number; pageSize: number; status?: number; day?: number }, Page<Ticket>>(
    '/uc/feedback/page',
    { parse: listsParser({ content: ['id'] }) },
  ),
  detail: queryForm<{ id: number | string }, Ticket>('/uc/feedback/detail'),
  reply: form<{ id: number | string; comment: string; attachment?: string }>('/uc/feedback/reply', {
    tracking: 'repeatable',
  }),
  close: form<{ id: number | string }>('/uc/feedback/close'),
}

export interface Ticket {
  id: number
  code: string
  /** The name of its type. */
  dictionary: string
  /** 1: open, 0: closed. */
  status: 0 | 1
  /** 2: the support has replied. */
  statusReply: number
  mail: string
  comment: string
  attachment: string
  createTime: number
  closeTime: number
  /** Newest first. */
  list?: TicketReply[]
}

export interface TicketReply {
  /** 0 for a reply of the member. */
  adminId: number
  createTime: number
  comment: string
  attachment: string
}
