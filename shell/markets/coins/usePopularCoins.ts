import { markets } from '@common/backend/markets'
import { succeeded } from '@common/backend/endpoint'
import { useAsyncData } from '@common/async/useAsyncData'
import { call } from '../../requests/exchange'
import { useSymbolStore } from '../symbol'

/** Sees to it that the coins are known that most people look at. The home tab has usually done it. */
export function usePopularCoins() {
  const symbols = useSymbolStore()
  return useAsyncData(
    async () => {
      const answer = await call(markets.rankList)
      if (!succeeded(answer)) return answer
      symbols.setRankHotList(answer.data ?? [])
      return true
    },
    () => (symbols.rankHotList.length ? undefined : true),
  )
}
