import { isOutsideAddress } from '@common/addresses'
import type { Advertisement } from '@common/backend/activities'
import { addressOf, ways } from '@common/ways'
import { pages, phone } from '@kit'
import { showContract, showSpot } from '../../session/tradingTabs'
import { openQuotes } from '../../webhalf/quotes'

type Link = Pick<Advertisement, 'linkUrl' | 'linkOpenType'>

/** What a banner names inside the app: "action=spot&symbol=BTC_USDT". */
const actions: Record<string, (fields: URLSearchParams) => void> = {
  article: (fields) => pages.open(ways.help.article({ articleId: fields.get('id') ?? '' })),
  coinCode: (fields) => openQuotes(fields.get('symbol') ?? '', fields.get('type') ?? ''),
  spot: (fields) => showSpot(fields.get('symbol') ?? ''),
  contract: (fields) => showContract(fields.get('symbol') ?? ''),
  register: () => pages.open(ways.entrance.register()),
  login: () => pages.open(ways.entrance.login()),
  page: (fields) => pages.open(addressOf(fields.get('page') ?? '')),
}

/** Goes where a banner leads: a screen of the app, a page inside it, or the system's browser. */
export function follow({ linkUrl = '', linkOpenType }: Link): void {
  if (Number(linkOpenType) !== 1) return isOutsideAddress(linkUrl) ? phone.openOutside(linkUrl) : undefined
  if (isOutsideAddress(linkUrl)) return pages.open(ways.help.outside({ needHeader: 1, url: linkUrl }))
  const fields = new URLSearchParams(linkUrl)
  const action = fields.get('action') ?? ''
  if (Object.hasOwn(actions, action)) actions[action]?.(fields)
}
