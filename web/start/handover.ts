import { deviceStorage } from '@common/runtime/deviceStorage'
import { decodeText } from '@common/texts/addresses'
import { readSettings } from '@common/runtime/settings'

/** These routes open only once the app has handed the session over, and so does every order screen ("entrust"). */
const ingoreList = [
  'kycForm/step',
  'recharge',
  'rechargeForm',
  'activity',
  'otc/detail',
  'fastTrade/detail',
  'c2c/chat',
  'c2c/plance',
  'c2c/business',
  'c2c/success',
  'c2c/cancel',
  'c2c/appeal',
  'c2c/entrust',
  'c2c/entrustForm',
  'fast-coin-buying/purchaseDetail',
  'fast-coin-buying/paymentMethod',
]

/** What a host writes into the address for the page itself, and what a session consists of. No route sees it. */
const ownKeys = ['page', 'langCode', 'api', 'token', 'key', 'quonId']

export interface HandOver {
  /** Each value as the address spells it. */
  values: Partial<Record<string, string>>
  /** The route to open now, with its query; nothing when there is none or it waits. */
  route?: string
  /** Opens once the app answers `ready`. */
  waits: boolean
  /** The query that the route gets, now or later. */
  carried: string
}

/** Reads a page's query. Values end at a second "=". */
export function readHandOver(search: string): HandOver {
  const items = (search.replace(/^\?/, '').split('?')[0] ?? '')
    .split('&')
    .filter(Boolean)
    .map((item): [string, string, string] => {
      const [key = '', value = ''] = item.split('=')
      return [key, value, item]
    })
  const values = Object.fromEntries(items)
  const carried = items
    .filter(([key]) => !ownKeys.includes(key))
    .map(([, , item]) => item)
    .join('&')
  const { page } = values
  const waits = page !== undefined && (ingoreList.includes(plain(page)) || page.includes('entrust'))
  const opens = page !== undefined && !waits && !page.includes('activity/redpacket/detail')
  return { values, waits, carried, route: opens ? routeOf(page, carried) : undefined }
}

/** The route of a `page` value with its query. */
export function routeOf(page: string, carried: string): string {
  const path = `/${plain(page).replace(/^\//, '')}`
  return carried ? `${path}${path.includes('?') ? '&' : '?'}${carried}` : path
}

/**
 * Takes over line, currency and language. What isn't given stays as it was. A session comes from the app around the page
 * alone: a link that brought one along would log people in as whoever has written it.
 */
export function keepHandOver({ values }: HandOver): void {
  const { api, currency, langCode } = values
  // Requests carry the session, and an address can be written by anybody: only the exchange's own lines count.
  if (api && readSettings().lines.includes(plain(api))) deviceStorage.line.set(`${plain(api)}/`)
  if (currency) deviceStorage.currency.set(currency)
  if (langCode) deviceStorage.language.set(langCode)
}

/** Some callers encode what they hand over, some don't. */
const plain = (text: string) => decodeText(text) ?? text
