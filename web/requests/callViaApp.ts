import { outboxNotices } from '@common/async/outcome'
import { omitEmpty } from '@common/backend/client'
import type { Call, Endpoint, Envelope } from '@common/backend/endpoint'
import { invalidateReads } from '@common/backend/readRequests'
import { uuid } from '@common/records/ids'
import { isInApp } from '@kit/page'
import { expose, post } from '../page/bridge'
import { call as callDirectly, preferMessage } from './exchange'
import { memberId } from './session'

/** Callers whose request the app is sending. */
const callers = new Map<string, (response?: Envelope) => void>()

/** Calls the exchange. Changes by a member go through the app's outbox, which outlives the page. */
export const call = ((endpoint: Endpoint<object>, fields: object = {}, signal?: AbortSignal) =>
  endpoint.tracking && isInApp && memberId()
    ? callViaApp(endpoint, fields)
    : callDirectly(endpoint, fields, signal)) as Call

async function callViaApp(endpoint: Endpoint<object>, fields: object): Promise<Envelope> {
  const id = uuid()
  const { parse, ...description } = endpoint
  // The app's own requests contain empty fields.
  const sent = endpoint.verb === 'POST' ? omitEmpty(fields) : fields
  const response = await new Promise<Envelope | undefined>((resolve) => {
    callers.set(id, resolve)
    post({ action: 'sendMoney', id, kind: '', endpoint: description, fields: sent, done: '' })
  })
  // A running app older than this page can't send it.
  if (!response) return callDirectly(endpoint, fields) as Promise<Envelope>
  invalidateReads()
  return parse && response.code === 0 ? { ...response, data: parse(response.data) } : response
}

export const listenForResponses = (): unknown =>
  expose('moneySent', (response, id = '') => {
    const caller = callers.get(id)
    callers.delete(id)
    if (response) preferMessage(response)
    if (caller) return caller(response)
    // The page was reloaded after the request.
    invalidateReads()
    if (response && !response.isSilent) outboxNotices.late(response)
  })
