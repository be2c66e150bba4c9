/*
 * Shows whether the chosen pair is a favourite and changes it. A requested value overrides the
 * stored list of the pair's market, so that a tap shows before the exchange answers. The change
 * passes the login check and a busy guard for each pair.
 */
import { useBusyEach } from '@common/async/busy'
import { usePage } from '@kit'
import { computed, shallowRef, watch } from 'vue'
import { useSymbolStore } from '../markets/symbol'
import { useRequireLogin } from '../session/useRequireLogin'
import { useUserStore } from '../session/user'
import { type SelectedPair } from '../markets/search/searchSymbol'

/** The button changes at once, and back again if the exchange refuses. */
export function useFavourite(chosen: () => SelectedPair) {
  const symbols = useSymbolStore()
  const user = useUserStore()
  const { isBusy, run: runOnce } = useBusyEach()
  const requireLogin = useRequireLogin()

  const market = computed(() => chosen().type)
  const list = computed(() => (market.value === 'spot' ? symbols.spotFavList : symbols.contractFavList))
  const requested = shallowRef<boolean>()
  const isFavourite = computed(() => requested.value ?? list.value.includes(chosen().symbol))

  const keyOf = ({ symbol, type }: SelectedPair) => `${symbol} ${type}`

  const resetRequested = () => (requested.value = undefined)
  // Sync, so that the request for one pair is never read as the star of the next.
  watch(chosen, resetRequested, { flush: 'sync' })
  // A list requested before the tap doesn't include the change.
  watch(list, () => isBusy(keyOf(chosen())) || resetRequested(), { flush: 'sync' })
  usePage().onShow(() => user.isLoggedIn && void symbols.getFavList())

  function change() {
    const pair = chosen()
    return runOnce(keyOf(pair), async () => {
      // Read before the next line sets the override, since isFavourite would then already show the
      // new state.
      const type = isFavourite.value ? 'remove' : 'add'
      requested.value = type === 'add'
      const isDone = await symbols.setFav({ symbol: pair.symbol, symbolType: pair.type, type })
      // After a change of pair, the override belongs to another pair and must stay.
      if (!isDone && keyOf(pair) === keyOf(chosen())) resetRequested()
    })
  }

  return {
    isFavourite,
    toggle: () => requireLogin(change),
  }
}
