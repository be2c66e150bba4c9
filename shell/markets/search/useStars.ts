import { useBusyEach } from '@common/async/busy'
import type { Market, Pair } from '@common/records/markets'
import { computed } from 'vue'
import { useSymbolStore } from '../symbol'
import { useUserStore } from '../../session/user'

/** The stars beside the pairs of one market. Only members have them. */
export function useStars(market: Market) {
  const symbols = useSymbolStore()
  const user = useUserStore()
  const { run } = useBusyEach()
  const favourites = computed(
    () => new Set(market === 'spot' ? symbols.spotFavList : symbols.contractFavList),
  )

  return {
    /** Nothing for a guest. */
    isStarred: (pair: Pair): boolean | undefined =>
      user.isLoggedIn ? favourites.value.has(pair) : undefined,
    toggleStar: (pair: Pair) =>
      run(pair, () =>
        symbols.setFav({
          symbol: pair,
          symbolType: market,
          type: favourites.value.has(pair) ? 'remove' : 'add',
        }),
      ),
  }
}
