import { deviceStorage } from '@common/runtime/deviceStorage'
import { decodeText } from '@common/texts/addresses'
import { readSettings } from '@common/runtime/settings'

/** These routes open only after the app has passed the session, and so does every order screen ("entrust"). */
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

/** Parameters for the page itself and the session. Routes don't get them. */
const ownKeys = ['page', 'langCode', 'api', 'token', 'key', 'quonId']

export interface HandOver {
  /** Still encoded. */
  values: Partial<Record<string, string>>
  /** With its query. Undefined when there is none or it has to wait. */
  route?: string
  /** The route opens after the app has answered `ready`. */
  waits: boolean
  /** The query of the route, now or later. */
  carried: string
}

/** Parses the query of the page's address. Values end at a second "=". */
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

export function routeOf(page: string, carried: string): string {
  const path = `/${plain(page).replace(/^\//, '')}`
  return carried ? `${path}${path.includes('?') ? '&' : '?'}${carried}` : path
}

/**
 * Saves line, currency and language. Sessions are ignored: a link with one would log the user in to a stranger's
 * account.
 */
export function keepHandOver({ values }: HandOver): void {
  const { api, currency, langCode } = values
  // Requests carry the session, so only the exchange's own lines are allowed.
  if (api && readSettings().lines.includes(plain(api))) deviceStorage.line.set(`${plain(api)}/`)
  if (currency) deviceStorage.currency.set(currency)
  if (langCode) deviceStorage.language.set(langCode)
}

/** Some callers encode the values, some don't. */
const plain = (text: string) => decodeText(text) ?? text
