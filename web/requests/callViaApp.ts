import { outboxNotices } from '@common/async/outcome'
import type { Call, Endpoint, Envelope } from '@common/backend/endpoint'
import { invalidateReads } from '@common/backend/readRequests'
import { uuid } from '@common/records/ids'
import { isInApp } from '@kit/page'
import { expose, post } from '../page/bridge'
import { call as callDirectly } from './exchange'
import { memberId } from './session'

/** The callers that wait for what the app is sending. */
const callers = new Map<string, (answer?: Envelope) => void>()

/** How screens ask the exchange. What a member orders goes through the app's outbox, which outlives the page. */
export const call = ((endpoint: Endpoint<object>, fields: object = {}, signal?: AbortSignal) =>
  endpoint.tracking && isInApp && memberId()
    ? callViaApp(endpoint, fields)
    : callDirectly(endpoint, fields, signal)) as Call

async function callViaApp(endpoint: Endpoint<object>, fields: object): Promise<Envelope> {
  const id = uuid()
  const { parse, ...described } = endpoint
  const answer = await new Promise<Envelope | undefined>((resolve) => {
    callers.set(id, resolve)
    post({ action: 'sendMoney', id, kind: '', endpoint: described, fields, done: '' })
  })
  // An app that was opened before its last update doesn't know how to send it.
  if (!answer) return callDirectly(endpoint, fields) as Promise<Envelope>
  invalidateReads()
  return parse && answer.code === 0 ? { ...answer, data: parse(answer.data) } : answer
}

/** From now on the app's answers are heard. */
export const listenForAnswers = (): unknown =>
  expose('moneySent', (answer, id = '') => {
    const caller = callers.get(id)
    callers.delete(id)
    if (caller) return caller(answer)
    // The page has been loaded anew since it asked.
    invalidateReads()
    if (answer && !answer.isSilent) outboxNotices.late(answer)
  })
