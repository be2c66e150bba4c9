/*
 * Fetches the rank list of the markets and puts it into the symbol store.
 */
import { markets } from '@common/backend/markets'
import { succeeded } from '@common/backend/endpoint'
import { useAsyncData } from '@common/async/useAsyncData'
import { call } from '../../requests/exchange'
import { useSymbolStore } from '../symbol'

export function usePopularCoins() {
  const symbols = useSymbolStore()
  return useAsyncData(
    async () => {
      const response = await call(markets.rankList)
      // A response without success goes back to useAsyncData as it is, and the store keeps its
      // former list.
      if (!succeeded(response)) return response
      symbols.setRankHotList(response.data ?? [])
      return true
    },
    () => (symbols.rankHotList.length ? undefined : true),
  )
}
