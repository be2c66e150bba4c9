/*
 * Opens a banner's link through the common link code, which gets the shell's own ways to show
 * pages.
 */
import { openBannerLink, type BannerLink } from '@common/banners/link'
import { phone } from '@kit'
import { showContract, showSpot } from '../../session/tradingTabs'
import { openQuotes } from '../../webapp/quotes'

export const openBanner = (link: BannerLink): void =>
  openBannerLink(link, { showSpot, showContract, showPair: openQuotes, openOutside: phone.openOutside })
