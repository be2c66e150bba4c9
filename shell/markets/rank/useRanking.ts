import { useBusy } from '@common/busy'
import { rowsOf, succeeded } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import type { RankType } from '@common/records/markets'
import { useInView } from '@common/views/in-view'
import { shallowRef, watch } from 'vue'
import { useFirstLoad } from '../../live/useFirstLoad'
import { call } from '../../requests/exchange'
import { useFiatStore } from '../../session/fiat'
import { rankRows, type Announcements, type RankRow } from './rankings'

/** A ranking that has been out of view for longer than this, in ms, is asked for again when it is looked at. */
const staleAfter = 60_000

/** The rows of one ranking. A failed request leaves those that are there. */
export function useRanking(type: RankType) {
  const rows = shallowRef<readonly RankRow[]>([])
  /** The user has pulled the list down. */
  const triggered = shallowRef(false)
  let loadedAt = 0

  async function load(): Promise<boolean> {
    const [ranking, coming] = await Promise.all([
      call(markets.rankList, { topType: type }),
      type === 'NEW_COIN' ? askForComingCoins() : undefined,
    ])
    const items = succeeded(ranking) ? rowsOf(ranking.data ?? [], 'symbol') : undefined
    if (!items || (type === 'NEW_COIN' && !coming)) return false
    if (items.length) rows.value = rankRows(type, items, coming)
    loadedAt = Date.now()
    return true
  }
  const ranking = useFirstLoad(load)

  // Several coins may start at the same moment, and each asks for a new ranking.
  const { run } = useBusy()
  const renew = () => run(ranking.renew)

  async function refresh(): Promise<void> {
    triggered.value = true
    await Promise.all([useFiatStore().refresh(), renew()])
    triggered.value = false
  }

  watch(useInView(), (isSeen) => isSeen && Date.now() - loadedAt > staleAfter && renew())

  return { rows, ranking, triggered, renew, refresh }
}

async function askForComingCoins(): Promise<Announcements | undefined> {
  const answer = await call(markets.newCoins)
  const newCoinList = succeeded(answer) ? rowsOf(answer.data?.newCoinList, 'unit') : undefined
  return newCoinList && { currentTime: Number(answer.data?.currentTime), newCoinList }
}
