/*
 * Loads one ranking and keeps it fresh while it is in view. Loads by hand, by age or by a coin's
 * start all pass through reload, which allows one at a time and gives up waiting after 6 seconds.
 * A successful load replaces the rows, stores the first of them if asked to, and notes its time,
 * from which the next check on return works out the age.
 */
import { storedList } from '@common/runtime/deviceStorage'
import { useBusy } from '@common/async/busy'
import { withTimeout } from '@common/time/delays'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import type { RankType } from '@common/records/markets'
import { useInView } from '@common/views/inView'
import { shallowRef, watch } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { usePageVisibility } from '@common/runtime/runtime'
import { monotonicNow } from '@common/time/monotonicNow'
import { call } from '../../requests/exchange'
import { useFiatStore } from '../../session/fiat'
import { useSymbolStore } from '../symbol'
import { createRankRows, type RankRow } from './rankings'

const maxAgeMs = 60_000

const maxStoredRows = 10

/** A lost request blocks further ones for at most this time. */
const reloadTimeoutMs = 6000

/** Keeps its rows when a reload fails. With `isStored`, it starts with the rows of the last visit. */
export function useRanking(type: RankType, { isStored = false } = {}) {
  const stored = storedList<RankRow>(`tarvello_rank_${type}`)
  const rows = shallowRef<readonly RankRow[]>((isStored && stored.get()) || [])
  const isRefreshing = shallowRef(false)
  let loadedAt = 0

  // Returns true, or the envelope of the request that failed. Rows and time then stay as they
  // were, so a failed load does not count as fresh.
  async function load(): Promise<true | Envelope> {
    const [ranking, newCoins] = await Promise.all([
      call(markets.rankList, { topType: type }),
      type === 'NEW_COIN' ? call(markets.newCoins) : undefined,
    ])
    if (!succeeded(ranking)) return ranking
    if (newCoins && !succeeded(newCoins)) return newCoins
    const items = ranking.data ?? []
    // An empty ranking keeps the earlier rows on the screen.
    if (items.length) rows.value = createRankRows(type, items, newCoins?.data)
    if (isStored) stored.set(rows.value.slice(0, maxStoredRows))
    // The store gets the exchange's full list, not the shortened rows.
    if (type === 'HOT') useSymbolStore().setRankHotList(items)
    loadedAt = monotonicNow()
    return true
  }
  const ranking = useAsyncData(load)

  // Several coins may start trading at the same moment, and each requests a reload.
  const { run: runOnce } = useBusy()
  const reload = () => runOnce(() => withTimeout(reloadTimeoutMs, ranking.refresh()))

  // Only this way of loading sets isRefreshing. It also waits for the fiat store, so the indicator
  // may outlast the ranking's own load.
  async function refresh(): Promise<void> {
    isRefreshing.value = true
    await Promise.all([useFiatStore().refresh(), reload()])
    isRefreshing.value = false
  }

  const isInView = useInView()
  // Runs when the view changes and when the app returns. Rows up to 60 seconds old are kept.
  const reloadIfStale = () => void (isInView.value && monotonicNow() - loadedAt > maxAgeMs && reload())
  watch(isInView, reloadIfStale)
  usePageVisibility().onReturn(reloadIfStale)

  return { rows, ranking, isRefreshing, reload, refresh }
}
