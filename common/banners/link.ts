/*
 * Opens what a banner links to. The open type is looked at first: unless it is 1, just outside
 * addresses are followed. With 1, an outside address goes to a page of the help routes, and other
 * text is read as a query string whose `action` picks an entry of the table, which opens a page or
 * hands the pair to the caller's navigation.
 */
import { isOutsideAddress } from '../texts/addresses'
import type { Advertisement } from '../backend/activities'
import { openPage } from '../runtime/runtime'
import { addressOf, routes } from '../routes'

export type BannerLink = Pick<Advertisement, 'linkUrl' | 'linkOpenType'>

interface Navigation {
  showSpot(pair: string): void
  showContract(pair: string): void
  /** Opens the page of a pair. `market` is "spot", or any other value for contracts. */
  showPair(pair: string, market: string): void
  openOutside(address: string): void
}

/** The actions of links inside the app: "action=spot&symbol=BTC_USDT". */
const actions: Record<string, (fields: URLSearchParams, navigation: Navigation) => void> = {
  article: (fields) => openPage(routes.help.article({ articleId: fields.get('id') ?? '' })),
  coinCode: (fields, { showPair }) => showPair(fields.get('symbol') ?? '', fields.get('type') ?? ''),
  spot: (fields, { showSpot }) => showSpot(fields.get('symbol') ?? ''),
  contract: (fields, { showContract }) => showContract(fields.get('symbol') ?? ''),
  register: () => openPage(routes.auth.register()),
  login: () => openPage(routes.auth.login()),
  page: (fields) => openPage(addressOf(fields.get('page') ?? '')),
}

export function openBannerLink({ linkUrl = '', linkOpenType }: BannerLink, navigation: Navigation): void {
  // "1" and 1 count alike; a missing type becomes NaN and lands here too.
  if (Number(linkOpenType) !== 1)
    return isOutsideAddress(linkUrl) ? navigation.openOutside(linkUrl) : undefined
  if (isOutsideAddress(linkUrl)) return openPage(routes.help.outside({ needHeader: 1, url: linkUrl }))
  const fields = new URLSearchParams(linkUrl)
  const action = fields.get('action') ?? ''
  // Unknown actions do nothing. The own-key check keeps inherited names such as "constructor" from
  // passing as actions.
  if (Object.hasOwn(actions, action)) actions[action]?.(fields, navigation)
}
