import { useBusyEach } from '@common/async/busy'
import { usePage } from '@kit'
import { computed, shallowRef, watch } from 'vue'
import { useSymbolStore } from '../markets/symbol'
import { useRequireLogin } from '../session/useRequireLogin'
import { useUserStore } from '../session/user'
import { type SelectedPair } from '../markets/search/searchSymbol'

/** Is the pair among the member's favourites? A tap shows at once what it asks for, and a refusal takes it back. */
export function useFavourite(chosen: () => SelectedPair) {
  const symbols = useSymbolStore()
  const user = useUserStore()
  const { isBusy, run } = useBusyEach()
  const forMembers = useRequireLogin()

  const market = computed(() => chosen().type)
  const list = computed(() => (market.value === 'spot' ? symbols.spotFavList : symbols.contractFavList))
  const asked = shallowRef<boolean>()
  const hasSave = computed(() => asked.value ?? list.value.includes(chosen().symbol))

  const name = ({ symbol, type }: SelectedPair) => `${symbol} ${type}`

  const forget = () => (asked.value = undefined)
  watch(chosen, forget, { flush: 'sync' })
  // A list that was asked for before the tap knows nothing of it.
  watch(list, () => isBusy(name(chosen())) || forget(), { flush: 'sync' })
  usePage().onShow(() => user.isLoggedIn && void symbols.getFavList())

  function change() {
    const pair = chosen()
    return run(name(pair), async () => {
      const type = hasSave.value ? 'remove' : 'add'
      asked.value = type === 'add'
      const isDone = await symbols.setFav({ symbol: pair.symbol, symbolType: pair.type, type })
      if (!isDone && name(pair) === name(chosen())) forget()
    })
  }

  return {
    hasSave,
    toggle: () => forMembers(change),
  }
}
