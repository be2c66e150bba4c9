import { useBusy } from '@common/asking/busy'
import { usePage } from '@kit'
import { computed, shallowRef, watch } from 'vue'
import { useSymbolStore } from '../markets/symbol'
import { useForMembers } from '../session/useForMembers'
import { useUserStore } from '../session/user'
import { type ChosenSymbol } from '../markets/search/searchSymbol'

/** Is the pair among the member's favourites? A tap shows at once what it asks for, and a refusal takes it back. */
export function useFavourite(chosen: () => ChosenSymbol) {
  const symbols = useSymbolStore()
  const user = useUserStore()
  const { busy, run } = useBusy()
  const forMembers = useForMembers()

  const market = computed(() => chosen().type)
  const list = computed(() => (market.value === 'spot' ? symbols.spotFavList : symbols.contractFavList))
  const asked = shallowRef<boolean>()
  const hasSave = computed(() => asked.value ?? list.value.includes(chosen().symbol))

  const forget = () => (asked.value = undefined)
  watch(chosen, forget, { flush: 'sync' })
  // A list that was asked for before the tap knows nothing of it.
  watch(list, () => busy.value || forget(), { flush: 'sync' })
  usePage().onShow(() => user.isLoggedIn && void symbols.getFavList())

  const change = () =>
    run(async () => {
      const { symbol } = chosen()
      const type = hasSave.value ? 'remove' : 'add'
      asked.value = type === 'add'
      const isDone = await symbols.setFav({ symbol, symbolType: market.value, type })
      if (!isDone) forget()
    })

  return {
    hasSave,
    toggle: () => forMembers(change),
  }
}
