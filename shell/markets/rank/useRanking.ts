import { keptList } from '@common/runtime/deviceStorage'
import { useBusy } from '@common/async/busy'
import { within } from '@common/time/pauses'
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
import { rankRows, type RankRow } from './rankings'

/** A ranking that has been out of view for longer than this, in ms, is asked for again when it is looked at. */
const staleAfter = 60_000

/** So many rows lie on the device until the next visit. */
const remembered = 10

/** So long, in ms, a question that may be lost keeps others waiting. */
const waitForRanking = 6000

/**
 * The rows of one ranking. A failed request leaves those that are there. Where it `isRemembered`, it begins with the
 * rows of the last visit.
 */
export function useRanking(type: RankType, { isRemembered = false } = {}) {
  const last = keptList<RankRow>(`tarvello_rank_${type}`)
  const rows = shallowRef<readonly RankRow[]>((isRemembered && last.get()) || [])
  /** The user has pulled the list down. */
  const triggered = shallowRef(false)
  let loadedAt = 0

  async function load(): Promise<true | Envelope> {
    const [ranking, coming] = await Promise.all([
      call(markets.rankList, { topType: type }),
      type === 'NEW_COIN' ? call(markets.newCoins) : undefined,
    ])
    if (!succeeded(ranking)) return ranking
    if (coming && !succeeded(coming)) return coming
    const items = ranking.data ?? []
    if (items.length) rows.value = rankRows(type, items, coming?.data)
    if (isRemembered) last.set(rows.value.slice(0, remembered))
    if (type === 'HOT') useSymbolStore().setRankHotList(items)
    loadedAt = monotonicNow()
    return true
  }
  const ranking = useAsyncData(load)

  // Several coins may start at the same moment, and each asks for a new ranking.
  const { run } = useBusy()
  const renew = () => run(() => within(waitForRanking, ranking.renew()))

  async function refresh(): Promise<void> {
    triggered.value = true
    await Promise.all([useFiatStore().refresh(), renew()])
    triggered.value = false
  }

  const isInView = useInView()
  const catchUp = () => void (isInView.value && monotonicNow() - loadedAt > staleAfter && renew())
  watch(isInView, catchUp)
  usePageVisibility().onReturn(catchUp)

  return { rows, ranking, triggered, renew, refresh }
}
