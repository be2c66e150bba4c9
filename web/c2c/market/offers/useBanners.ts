/*
 * Asks once per call for up to five advertisements and fills a reactive list when the answer
 * comes. A tapped banner goes through followLink, which picks among the handlers given here: a
 * tab, a message to the app or the outside browser.
 */
import { activities, type Advertisement } from '@common/backend/activities'
import { rowsOf } from '@common/backend/endpoint'
import { followLink } from '@common/banners/link'
import { call } from '@common/halves/half'
import { dataOf } from '@common/asking/outcome'
import { readPair } from '@common/records/pairs'
import { shallowRef } from 'vue'
import { post } from '../../../page/bridge'
import { openBrowser } from '../../../page/outside'
import { showContract, showSpot } from '../../../page/tabs'

/** What is advertised in the market. Without an answer there is nothing. */
export function useBanners() {
  const banners = shallowRef<Advertisement[]>([])
  const ofMarket = { pageNo: 1, pageSize: 5, advertiseLocation: 4 }
  // Not awaited, so the caller gets the empty list immediately and sees it change later.
  void dataOf(call(activities.advertisements, ofMarket)).then(
    (answer) => (banners.value = rowsOf(answer?.content, 'url') ?? []),
  )

  const follow = (banner: Advertisement) =>
    followLink(banner, {
      // The tabs expect a pair that has been read; showPair below posts the raw text together with
      // its market.
      showSpot: (pair) => showSpot(readPair(pair)),
      showContract: (pair) => showContract(readPair(pair)),
      showPair: (pair, market) => post({ action: 'coinCode', code: market, coinCode: pair }),
      openOutside: openBrowser,
    })
  return { banners, follow }
}
