import { followLink, type Link } from '@common/banners/link'
import { phone } from '@kit'
import { showContract, showSpot } from '../../session/tradingTabs'
import { openQuotes } from '../../webhalf/quotes'

/** Goes where a banner leads. */
export const follow = (link: Link): void =>
  followLink(link, { showSpot, showContract, showPair: openQuotes, openOutside: phone.openOutside })
