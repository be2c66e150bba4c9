import { decoded } from '@common/texts/addresses'
import { parseRecord } from '@common/records/json'
import { ways } from '@common/ways'
import { readAddress } from '../webhalf/outsideAddress'

/** What a link, or another app, wants of this one. Anybody can write one. */
export interface Request {
  eventName?: unknown
  /** The code of a payment. */
  pageSign?: unknown
  path?: unknown
  params?: unknown
}

/** A link of the app's own, or a record as JSON text; nothing when it is neither. */
export function readLink(text: string): Request | undefined {
  if (!/(?:tarvello|vazaravod):\/\//.test(text)) return parseRecord<Request>(text)
  const query = /\?(.*)/s.exec(text)?.[1]
  if (query === undefined) return undefined
  const request: Record<string, unknown> = {}
  for (const pair of query.split('&')) {
    const [, name = '', value = ''] = /^([^=]*)=?(.*)$/s.exec(pair) ?? []
    request[name] = value
  }
  if (!request.params) return request
  const params = parseRecord(decoded(String(request.params)) ?? '')
  return params && { ...request, params }
}

/** Windows that only make sense to the screen that asks them something. */
const popups = /\/components\/|dialog$|picker$|^\/pages\/pay\/|^\/pages\/home\/recharge$/

/** The page that the request names, with its values; nothing for what a link may not open. */
export function pageOf({ path, params }: Request): string | undefined {
  if (typeof path !== 'string') return undefined
  const values = Object.entries(typeof params === 'object' && params ? params : {})
    .filter(([, value]) => ['string', 'number', 'boolean'].includes(typeof value))
    .map(([name, value]) => `${encoded(name)}=${encoded(String(value))}`)
  const [page = '', ...query] = path.split('?')
  const queryText = [query.join('?'), ...values].filter(Boolean).join('&')
  const isOpen = !popups.test(page) && (page !== ways.help.outside.path || readAddress(queryText))
  return isOpen ? page + (queryText && `?${queryText}`) : undefined
}

/** Native pages read pairs and routes as they stand, and those have nothing but a "/" to encode. */
const encoded = (text: string) => encodeURIComponent(text).replaceAll('%2F', '/')
