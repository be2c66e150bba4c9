import { call } from '../../requests/exchange'
import { markets } from '@common/backend/markets'
import { succeeded } from '@common/backend/endpoint'
import type { RankType } from '@common/records/markets'
import { useInView } from '@common/views/in-view'
import { shallowRef, watch } from 'vue'
import { useFiatStore } from '../../session/fiat'
import { rankRows, type RankRow } from './rankings'

/** A ranking that has been out of view for longer than this, in ms, is asked for again when it is looked at. */
const staleAfter = 60_000

/** The rows of one ranking. A failed request leaves those that are there. */
export function useRanking(type: RankType) {
  const rows = shallowRef<readonly RankRow[]>([])
  const isLoading = shallowRef(false)
  const hasFailed = shallowRef(false)
  /** The user has pulled the list down. */
  const triggered = shallowRef(false)
  let loadedAt = 0

  async function load(): Promise<void> {
    if (isLoading.value) return
    isLoading.value = true
    const [ranking, coming] = await Promise.all([
      call(markets.rankList, { topType: type }),
      type === 'NEW_COIN' ? call(markets.newCoins) : undefined,
    ])
    isLoading.value = false
    hasFailed.value = !succeeded(ranking) || (coming !== undefined && !succeeded(coming))
    if (hasFailed.value || !ranking.data?.length) return
    rows.value = rankRows(type, ranking.data, coming?.data)
    loadedAt = Date.now()
  }

  async function refresh(): Promise<void> {
    triggered.value = true
    await Promise.all([useFiatStore().refresh(), load()])
    triggered.value = false
  }

  void load()
  watch(useInView(), (isSeen) => isSeen && Date.now() - loadedAt > staleAfter && load())

  return { rows, isLoading, hasFailed, triggered, load, refresh }
}
