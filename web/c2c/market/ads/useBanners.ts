/*
 * Loads a first page of up to five advertisements when called, and opens a tapped one in the place
 * its link asks for. The list starts empty and is filled once the response arrives, so callers can
 * render it at once.
 */
import { activities, type Advertisement } from '@common/backend/activities'
import { rowsOf } from '@common/backend/endpoint'
import { openBannerLink } from '@common/banners/link'
import { call } from '@common/runtime/runtime'
import { dataOf } from '@common/async/outcome'
import { parsePair } from '@common/records/pairs'
import { shallowRef } from 'vue'
import { post } from '../../../page/bridge'
import { openInBrowser } from '../../../page/outside'
import { showContract, showSpot } from '../../../page/tabs'

export function useBanners() {
  const banners = shallowRef<Advertisement[]>([])
  const query = { pageNo: 1, pageSize: 5, advertiseLocation: 4 }
  // Without a response or rows the list stays an empty array.
  void dataOf(call(activities.advertisements, query)).then(
    (response) => (banners.value = rowsOf(response?.content, 'url') ?? []),
  )

  const openBanner = (banner: Advertisement) =>
    openBannerLink(banner, {
      // Spot and contract tabs take a parsed pair, while the app's coinCode action gets the pair
      // as it came.
      showSpot: (pair) => showSpot(parsePair(pair)),
      showContract: (pair) => showContract(parsePair(pair)),
      showPair: (pair, market) => post({ action: 'coinCode', code: market, coinCode: pair }),
      openOutside: openInBrowser,
    })
  return { banners, openBanner }
}
