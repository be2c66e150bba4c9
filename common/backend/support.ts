import { listParser, listsParser } from '../records/lists'
import type { Page } from '../records/wallets'
import { queryForm, bareForm, form } from './endpoint'

interface Numbered {
  limit?: number
  page: number
}
const usual = { limit: 20 }

/** The member's messages, from the exchange and from the members he trades with. */
export const inbox = {
  home: queryForm<Numbered, InboxSummary>('/uc/message/home', {
    defaults: usual,
    parse: listsParser({ ctcList: ['otcOrderNo'] }),
  }),
  conversations: queryForm<Numbered, { records: Conversation[]; total: number }>('/uc/message/ctc-page', {
    defaults: usual,
    parse: listsParser({ records: ['otcOrderNo'] }),
  }),
  search: queryForm<Numbered & { query: string }, { content: MessageHit[] }>('/uc/message/query', {
    defaults: usual,
    parse: listsParser({ content: ['type'] }),
  }),
  /** The message stands where other answers have their words for the user. */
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
  /** 0 from the exchange, 1 from a trade. */
  type: 0 | 1
  title: string
  content: string
  time: number
  orderDirection?: 0 | 1
  otcOrderNo?: string
}

/** Questions to the exchange's staff. */
export const tickets = {
  /** The choices of a named list; "tickets" are the kinds of question. */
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
  /** The name of its kind. */
  dictionary: string
  /** 1 in progress, 0 closed. */
  status: 0 | 1
  /** 2: the staff has answered. */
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
  /** 0: the member himself. */
  adminId: number
  createTime: number
  comment: string
  attachment: string
}
