/*
 * Tells which pairs of a market are favourites and toggles them through the symbol store. The set
 * is rebuilt when the store's list changes, so a row need not search the list.
 */
import { useBusyEach } from '@common/async/busy'
import type { Market, Pair } from '@common/records/markets'
import { computed } from 'vue'
import { useSymbolStore } from '../symbol'
import { useUserStore } from '../../session/user'

export function useStars(market: Market) {
  const symbols = useSymbolStore()
  const user = useUserStore()
  const { run: runOnce } = useBusyEach()
  const favourites = computed(
    () => new Set(market === 'spot' ? symbols.spotFavList : symbols.contractFavList),
  )

  return {
    // Logged out, the answer is undefined rather than false, so callers can tell an unknown state
    // from an unstarred pair.
    isStarred: (pair: Pair): boolean | undefined =>
      user.isLoggedIn ? favourites.value.has(pair) : undefined,
    toggleStar: (pair: Pair) =>
      runOnce(pair, () =>
        symbols.setFav({
          symbol: pair,
          symbolType: market,
          type: favourites.value.has(pair) ? 'remove' : 'add',
        }),
      ),
  }
}
