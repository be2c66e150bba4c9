import { isOutsideAddress } from '@common/texts/addresses'
import { tickets, type Ticket } from '@common/backend/support'
import { day } from '../frame/clock'
import type { Frame } from '../frame/frame'
import { pageOf } from '../frame/pages'
import { filled, inLanguage } from '../frame/wording'
import type { Wording } from '../frame/wording'
import type { Mailbox } from './messages'
import { isClosed, isIncomplete, kinds, laterAnswer, letter, noTicket } from './supportWords'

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
  /** The newest first. */
  replies: Reply[]
}

const staff = 7
/** So many letters at most. */
const longest = 400
/** How long the staff takes, at least and at most, in ms. */
const pace = [15_000, 45_000] as const

export type SupportDesk = ReturnType<typeof supportDesk>

/** Members write to the support, and the staff answer after a while. */
export function supportDesk(context: Frame, mailbox: Mailbox) {
  const { clock, chance } = context
  /** The newest first. */
  const book: OpenTicket[] = []

  const isWaiting = ({ closedAt, replies }: OpenTicket) => !closedAt && replies[0]?.from !== staff

  function answer(ticket: OpenTicket, words?: string): void {
    const isFirst = !ticket.replies.some(({ from }) => from === staff)
    const first = kinds.find(({ id }) => id === ticket.kind)?.answer ?? laterAnswer
    say(ticket, staff, words ?? (isFirst ? first : laterAnswer))
    mailbox.tell(ticket.member, {
      title: letter.title,
      content: filled(letter.content, { code: codeOf(ticket) }),
    })
  }
  function say({ replies }: OpenTicket, from: number, comment: Wording, attachment = ''): void {
    replies.unshift({ from, at: clock.now(), comment, attachment })
  }
  function expectAnswer(ticket: OpenTicket): void {
    const [min, max] = pace
    clock.after(min + chance() * (max - min), () => void (isWaiting(ticket) && answer(ticket)))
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
    expectAnswer(ticket)
    return ticket
  }
  function reply(ticket: OpenTicket, comment: Wording, attachment?: string): void {
    say(ticket, 0, comment, attachment)
    expectAnswer(ticket)
  }
  const close = (ticket: OpenTicket) => void (ticket.closedAt ||= clock.now())

  const codeOf = ({ id, at }: OpenTicket) => `${Math.floor(at / 1000)}${id}`
  const written = (ticket: OpenTicket, language: string): Ticket => ({
    id: ticket.id,
    code: codeOf(ticket),
    dictionary: inLanguage(kinds.find(({ id }) => id === ticket.kind)?.name ?? '', language),
    status: ticket.closedAt ? 0 : 1,
    statusReply: ticket.replies[0]?.from === staff ? 2 : 0,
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
    const comment = fields.comment?.trim().slice(0, longest)
    if (!kind || !comment) return isIncomplete
    file(member.user.id, {
      kind: kind.id,
      mail: fields.mail ?? '',
      comment,
      attachment: fileIn(fields.attachment),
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
    return pageOf(found, fields, (ticket) => written(ticket, language))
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
    return { ...written(ticket, language), list }
  })
  context.answerMember(tickets.reply, ({ fields, member }) => {
    const ticket = find(member.user.id, fields.id)
    if (!ticket) return noTicket
    if (ticket.closedAt) return isClosed
    const [comment, attachment] = [fields.comment?.trim().slice(0, longest) ?? '', fileIn(fields.attachment)]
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
    /** All that wait are answered. False when none does. */
    answerNow(words?: string): boolean {
      const waiting = book.filter(isWaiting)
      for (const ticket of waiting) answer(ticket, words)
      return waiting.length > 0
    },
  }
}

const fileIn = (address?: string) => (isOutsideAddress(address) ? address : '')
