import type { AnswerOf, Endpoint, Envelope, FieldsOf } from '@common/backend/endpoint'
import { hearChange } from '@common/backend/questions'
import { type Sending, sendings } from '@common/backend/sendings'
import { isInApp } from '@kit/page'
import { expose, post } from '../page/bridge'
import { call } from './exchange'
import { memberId } from './session'

type Sendings = typeof sendings

/**
 * Has the app send money, since it goes on when the member leaves the screen, and then tells him how it has ended: `done`
 * says that it went well. Whoever is still here hears it from the screen. What is sent twice with one `key` is one order.
 */
export function sendMoney<Kind extends Sending>(
  kind: Kind,
  fields: FieldsOf<Sendings[Kind]>,
  done: string,
  key?: string,
): Promise<Envelope<AnswerOf<Sendings[Kind]>>> {
  type Answer = Envelope<AnswerOf<Sendings[Kind]>>
  const order: Endpoint<object> = { ...sendings[kind], key }
  if (!isInApp) return call<Endpoint<object>>(order, fields) as Promise<Answer>
  const sender = memberId()
  return new Promise((resolve) => {
    const stop = expose('moneySent', (answer) => {
      stop()
      // Whoever has logged in since has a screen of his own, which isn't led to somebody else's order.
      if (memberId() !== undefined && memberId() !== sender) return
      hearChange()
      resolve(answer as Answer)
    })
    post({ action: 'sendMoney', kind, fields, done, key })
  })
}
