/*
 * Joins the ranking of new coins with their announced openings into rows. Both lists load
 * separately and are asked again when the user returns to the page; until one has arrived, an
 * empty list stands in for it.
 */
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { call, usePageVisibility } from '@common/runtime/runtime'
import { computed, shallowReactive } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { type Announcement, withOpeningTimes, listingRows, msUntilOpening } from './listings'

export function useListings() {
  const announcements = useAsyncData(fetchAnnouncements)
  const ranking = useAsyncData(() => call(markets.rankList, { topType: 'NEW_COIN', pageSize: 20 }))

  usePageVisibility().onReturn(() => {
    void announcements.refresh()
    void ranking.refresh()
  })

  /** The coins whose countdown has ended on this screen. */
  const openedCoins = shallowReactive(new Set<string>())
  // The clock isn't reactive, so time running out doesn't recalculate `rows` by itself; `open`
  // does that by adding to `openedCoins`.
  const isOpen = (coin: Announcement) => openedCoins.has(coin.unit) || !msUntilOpening(coin)

  function open({ unit }: Announcement): void {
    // A repeated call for the same coin must not ask for the ranking again.
    if (openedCoins.has(unit)) return
    openedCoins.add(unit)
    void ranking.refresh()
  }

  return {
    announcements,
    ranking,
    rows: computed(() => listingRows(ranking.data ?? [], announcements.data ?? [], isOpen)),
    isOpen,
    open,
  }
}

async function fetchAnnouncements(): Promise<Envelope<Announcement[]>> {
  const response = await call(markets.newCoins)
  if (!succeeded(response)) return { ...response, data: undefined }
  // Converted on arrival, since `currentTime` is compared with the local clock of this moment.
  return { code: 0, data: response.data ? withOpeningTimes(response.data) : [] }
}
