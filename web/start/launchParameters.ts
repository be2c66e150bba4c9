import { deviceStorage } from '@common/runtime/deviceStorage'
import { decodeText } from '@common/texts/addresses'
import { readSettings } from '@common/runtime/settings'

/** These routes open only after the app has passed the session, and so does every order screen ("entrust"). */
const routesAwaitingSession = [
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
  'fast-coin-buying/purchaseDetail',
  'fast-coin-buying/paymentMethod',
]

/** Parameters for the page itself and the session. Routes don't get them. */
const pageKeys = ['page', 'langCode', 'api', 'token', 'key', 'quonId']

export interface LaunchParameters {
  /** Still encoded. */
  values: Partial<Record<string, string>>
  /** With its query. Undefined when there is none or it has to wait. */
  route?: string
  /** The route opens after the app has answered `ready`. */
  isWaiting: boolean
  /** The query of the route, now or later. */
  query: string
}

/** Parses the query of the page's address. Values end at a second "=". */
export function parseLaunchParameters(search: string): LaunchParameters {
  const items = (search.replace(/^\?/, '').split('?')[0] ?? '')
    .split('&')
    .filter(Boolean)
    .map((item): [string, string, string] => {
      const [key = '', value = ''] = item.split('=')
      return [key, value, item]
    })
  const values = Object.fromEntries(items)
  const query = items
    .filter(([key]) => !pageKeys.includes(key))
    .map(([, , item]) => item)
    .join('&')
  const { page } = values
  const isWaiting =
    page !== undefined && (routesAwaitingSession.includes(decodeIfEncoded(page)) || page.includes('entrust'))
  const canOpen = page !== undefined && !isWaiting && !page.includes('activity/redpacket/detail')
  return {
    values,
    isWaiting,
    query,
    route: canOpen ? createRoutePath(page, query) : undefined,
  }
}

export function createRoutePath(page: string, query: string): string {
  const path = `/${decodeIfEncoded(page).replace(/^\//, '')}`
  return query ? `${path}${path.includes('?') ? '&' : '?'}${query}` : path
}

/**
 * Saves line, currency and language. Sessions are ignored: a link with one would log the user in to a stranger's
 * account.
 */
export function saveLaunchSettings({ values }: LaunchParameters): void {
  const { api, currency, langCode } = values
  // Requests carry the session, so only the exchange's own lines are allowed.
  if (api && readSettings().lines.includes(decodeIfEncoded(api)))
    deviceStorage.line.set(`${decodeIfEncoded(api)}/`)
  if (currency) deviceStorage.currency.set(currency)
  if (langCode) deviceStorage.language.set(langCode)
}

/** Some callers encode the values, some don't. */
const decodeIfEncoded = (text: string) => decodeText(text) ?? text
