import { isOutsideAddress } from '@common/texts/addresses'
import { tickets, type Ticket } from '@common/backend/support'
import { day } from '../core/clock'
import type { ExchangeContext } from '../core/context'
import { toPage } from '../core/pages'
import { fillTranslated, inLanguage } from '../core/wording'
import type { Wording } from '../core/wording'
import type { Mailbox } from './messages'
import { isClosed, isIncomplete, kinds, laterAnswer, answerNotification, noTicket } from './supportWords'

interface Question {
  /** One of `kinds`. */
  kind: number
  mail: string
  comment: Wording
  attachment?: string
}

interface Reply {
  /** 0 for the member. */
  from: number
  at: number
  comment: Wording
  attachment: string
}

interface OpenTicket extends Required<Question> {
  id: number
  member: number
  at: number
  closedAt: number
  replies: Reply[]
}

const staffId = 7
const maxCommentLength = 400
const answerDelayMs = [15_000, 45_000] as const

export type SupportDesk = ReturnType<typeof createSupportDesk>

export function createSupportDesk(context: ExchangeContext, mailbox: Mailbox) {
  const { clock, random } = context
  const book: OpenTicket[] = []

  const isWaiting = ({ closedAt, replies }: OpenTicket) => !closedAt && replies[0]?.from !== staffId

  function answerTicket(ticket: OpenTicket, words?: string): void {
    const isFirst = !ticket.replies.some(({ from }) => from === staffId)
    const first = kinds.find(({ id }) => id === ticket.kind)?.answer ?? laterAnswer
    addReply(ticket, staffId, words ?? (isFirst ? first : laterAnswer))
    mailbox.notify(ticket.member, {
      title: answerNotification.title,
      content: fillTranslated(answerNotification.content, { code: codeOf(ticket) }),
    })
  }
  function addReply({ replies }: OpenTicket, from: number, comment: Wording, attachment = ''): void {
    replies.unshift({ from, at: clock.now(), comment, attachment })
  }
  function scheduleAnswer(ticket: OpenTicket): void {
    const [min, max] = answerDelayMs
    clock.after(min + random() * (max - min), () => void (isWaiting(ticket) && answerTicket(ticket)))
  }

  function file(member: number, { attachment = '', ...question }: Question): OpenTicket {
    const ticket = {
      ...question,
      attachment,
      id: book.length + 1,
      member,
      at: clock.now(),
      closedAt: 0,
      replies: [],
    }
    book.unshift(ticket)
    scheduleAnswer(ticket)
    return ticket
  }
  function reply(ticket: OpenTicket, comment: Wording, attachment?: string): void {
    addReply(ticket, 0, comment, attachment)
    scheduleAnswer(ticket)
  }
  const close = (ticket: OpenTicket) => void (ticket.closedAt ||= clock.now())

  const codeOf = ({ id, at }: OpenTicket) => `${Math.floor(at / 1000)}${id}`
  const ticketRecord = (ticket: OpenTicket, language: string): Ticket => ({
    id: ticket.id,
    code: codeOf(ticket),
    dictionary: inLanguage(kinds.find(({ id }) => id === ticket.kind)?.name ?? '', language),
    status: ticket.closedAt ? 0 : 1,
    statusReply: ticket.replies[0]?.from === staffId ? 2 : 0,
    mail: ticket.mail,
    comment: inLanguage(ticket.comment, language),
    attachment: ticket.attachment,
    createTime: ticket.at,
    closeTime: ticket.closedAt,
  })
  const find = (member: number, id = '') =>
    book.find((ticket) => ticket.member === member && String(ticket.id) === id)

  context.answer(tickets.choices, ({ fields, language }) =>
    fields.code === 'tickets'
      ? kinds.map(({ id, name }) => ({ id, content: inLanguage(name, language) }))
      : [],
  )
  context.answerMember(tickets.add, ({ fields, member }) => {
    const kind = kinds.find(({ id }) => String(id) === fields.type)
    const comment = fields.comment?.trim().slice(0, maxCommentLength)
    if (!kind || !comment) return isIncomplete
    file(member.user.id, {
      kind: kind.id,
      mail: fields.mail ?? '',
      comment,
      attachment: parseAttachment(fields.attachment),
    })
    return undefined
  })
  context.answerMember(tickets.list, ({ fields, member, language }) => {
    const { status, day: days = '0' } = fields
    const since = Number(days) ? clock.now() - Number(days) * day : 0
    const found = book.filter(
      ({ member: owner, at, closedAt }) =>
        owner === member.user.id && at >= since && (!status || (status === '0') === closedAt > 0),
    )
    return toPage(found, fields, (ticket) => ticketRecord(ticket, language))
  })
  context.answerMember(tickets.detail, ({ fields, member, language }) => {
    const ticket = find(member.user.id, fields.id)
    if (!ticket) return noTicket
    const list = ticket.replies.map(({ from, at, comment, attachment }) => ({
      adminId: from,
      createTime: at,
      comment: inLanguage(comment, language),
      attachment,
    }))
    return { ...ticketRecord(ticket, language), list }
  })
  context.answerMember(tickets.reply, ({ fields, member }) => {
    const ticket = find(member.user.id, fields.id)
    if (!ticket) return noTicket
    if (ticket.closedAt) return isClosed
    const [comment, attachment] = [
      fields.comment?.trim().slice(0, maxCommentLength) ?? '',
      parseAttachment(fields.attachment),
    ]
    if (!comment && !attachment) return isIncomplete
    reply(ticket, comment, attachment)
    return undefined
  })
  context.answerMember(tickets.close, ({ fields, member }) => {
    const ticket = find(member.user.id, fields.id)
    return ticket ? close(ticket) : noTicket
  })

  return {
    file,
    reply,
    close,
    answerNow(words?: string): boolean {
      const waiting = book.filter(isWaiting)
      for (const ticket of waiting) answerTicket(ticket, words)
      return waiting.length > 0
    },
  }
}

const parseAttachment = (address?: string) => (isOutsideAddress(address) ? address : '')
