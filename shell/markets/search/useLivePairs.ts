/*
 * Polls the price lists of the selected market and reports whether they are still current. The
 * poll and each change of market run the same load, which picks the markets that need a request. A
 * success moves lastLoadedAt, and that restarts the timer that would set isLive to false.
 * Favourites are loaded separately and refreshed when the page is shown.
 */
import type { Market } from '@common/records/markets'
import { usePage } from '@kit'
import { shallowRef, watch, type Ref } from 'vue'
import { useAsyncData, type AsyncData } from '@common/async/useAsyncData'
import { monotonicNow } from '@common/time/monotonicNow'
import { useUserStore } from '../../session/user'
import { useSymbolStore } from '../symbol'

/** Polls, since a complete list is as large as the tickers that the sockets deliver in 0.2 seconds. */
const pollIntervalMs = 5000
/**
 * Two polls in a row, at 5 and 10 seconds, may fail before the prices count as stale.
 */
const maxAgeMs = 12_000
const markets: readonly Market[] = ['spot', 'contract']

export interface LivePairs {
  pairs: AsyncData
  favourites: AsyncData
  isLive: Readonly<Ref<boolean>>
}

export function useLivePairs(selectedMarket: () => Market | 'all', isReady = () => true): LivePairs {
  const symbols = useSymbolStore()
  const user = useUserStore()
  const { isSeen, onShow } = usePage()
  const isLive = shallowRef(true)
  const lastLoadedAt = shallowRef(0)
  const loadedAt = { spot: -Infinity, contract: -Infinity }

  /** Loads both markets at first. Switching lists then shows prices that have just loaded. */
  async function load() {
    // Half an interval keeps quick switching from sending requests, but lets the regular poll
    // through.
    const isDue = (market: Market) => monotonicNow() - loadedAt[market] > pollIntervalMs / 2
    // A market that has not loaded yet has -Infinity and is needed even if it is not selected.
    const isNeeded = (market: Market) => ['all', market].includes(selectedMarket()) || loadedAt[market] < 0
    const due = markets.filter((market) => isNeeded(market) && isDue(market))
    const results = await Promise.all(
      due.map((market) => (market === 'spot' ? symbols.getSpot() : symbols.getContract())),
    )
    const error = results.find((result) => result !== true)
    // If one of two markets fails, neither time is noted, so the next load requests both again.
    if (error) return error
    for (const market of due) loadedAt[market] = lastLoadedAt.value = monotonicNow()
    return true
  }
  const pairs = useAsyncData(load, () => isReady() || undefined)
  const favourites = useAsyncData(symbols.getFavList, () =>
    isReady() ? user.quonUserInfo.id || user.quonUserInfo.uid : undefined,
  )
  pairs.keepFresh(pollIntervalMs)
  watch(selectedMarket, () => pairs.state === 'loaded' && void pairs.refresh())
  // Runs on each success and when the page is hidden or seen again. The cleanup stops the previous
  // timer first. A hidden page has no timer and counts as live, so on return it has the full 12
  // seconds to load.
  watch(
    [isSeen, lastLoadedAt],
    ([isSeenNow], _, onCleanup) => {
      isLive.value = true
      if (!isSeenNow) return
      const staleTimer = setTimeout(() => (isLive.value = false), maxAgeMs)
      onCleanup(() => clearTimeout(staleTimer))
    },
    { immediate: true },
  )

  onShow(() => favourites.state === 'loaded' && void favourites.refresh())
  return { pairs, favourites, isLive }
}
