import { computed, onBeforeUnmount, shallowRef } from 'vue'
import { onNewWay } from '../../live/ways'
import { useSymbolStore } from '../symbol'
import { useUserStore } from '../../session/user'

/** Brings lists and favourites up to date, also when the network returns. Until then there is what there was. */
export function useFreshPairs() {
  const symbols = useSymbolStore()
  const user = useUserStore()
  const hasAsked = shallowRef(false)

  async function load() {
    if (user.isLoggedIn) void symbols.getFavList()
    await symbols.getAllSymbolData()
    hasAsked.value = true
  }
  onBeforeUnmount(onNewWay(load))

  return {
    load,
    /** The exchange can't be reached, and there is nothing from earlier. */
    isMissing: computed(() => hasAsked.value && !symbols.spot.pairs.length),
  }
}
