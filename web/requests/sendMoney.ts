import {
  type AnswerOf,
  type Call,
  type Endpoint,
  type Envelope,
  type FieldsOf,
  wishing,
} from '@common/backend/endpoint'
import { hearChange } from '@common/backend/questions'
import { type Sending, sendingOf, sendings } from '@common/backend/sendings'
import { uuid } from '@common/records/ids'
import { say } from '@common/texts/say'
import { isInApp } from '@kit/page'
import { expose, post } from '../page/bridge'
import { call as ask } from './exchange'
import { memberId } from './session'

type Sendings = typeof sendings

/** The callers of what the app is sending. On one screen a switch and a button may both wait for a slow exchange. */
const sent = new Map<string, (answer?: Envelope) => void>()

/** The callers that wait for the late answer to an order, by its name. */
const awaited = new Map<string, (answer?: Envelope) => void>()

/**
 * Has the app send money, since it goes on when the member leaves the screen, and then tells him how it has ended:
 * `done` says that it went well. If he is still here, he hears it from the screen. `wish` is what he has asked for,
 * where the fields hold more.
 */
export function sendMoney<Kind extends Sending>(
  kind: Kind,
  fields: FieldsOf<Sendings[Kind]>,
  done: string,
  wish?: unknown,
): Promise<Envelope<AnswerOf<Sendings[Kind]>>> {
  type Answer = Envelope<AnswerOf<Sendings[Kind]>>
  const sendHere = () =>
    ask<Endpoint<object>>(wishing(wish, sendings[kind] as Endpoint<object>), fields) as Promise<Answer>
  if (!isInApp) return sendHere()
  const sender = memberId()
  /** Another member who has logged in since has a screen of his own, which isn't led to the sender's order. */
  const isHis = () => memberId() === undefined || memberId() === sender
  return new Promise((resolve) => {
    const id = uuid()
    sent.set(id, (answer) => {
      if (!isHis()) return
      if (!answer) return resolve(sendHere())
      hearChange()
      const { order } = answer
      const late = order && new Promise<Envelope | undefined>((tell) => awaited.set(order, tell))
      resolve({ ...answer, ...(late && { late }) } as Answer)
    })
    post({ action: 'sendMoney', id, kind, fields, done, wish })
  })
}

/** How screens ask the exchange. What must happen once is the app's business, even if the member leaves the screen. */
export const call = ((endpoint: Endpoint<object>, fields: object = {}, signal?: AbortSignal) => {
  const kind = endpoint.isOrder && isInApp && sendingOf(endpoint)
  return kind
    ? sendMoney(kind, fields as never, say('doneAfterAll'), endpoint.wish)
    : ask(endpoint, fields, signal)
}) as Call

/** From now on the app's answers are heard. */
export function hearAnswers(): void {
  // An app that was opened before its last update doesn't say which one it answers.
  expose('moneySent', (answer, id = [...sent.keys()].at(-1) ?? '') => {
    const hear = sent.get(id)
    sent.delete(id)
    hear?.(answer)
  })
  expose('moneyAnswered', (order, answer) => {
    hearChange()
    awaited.get(order)?.(answer)
    awaited.delete(order)
  })
}
