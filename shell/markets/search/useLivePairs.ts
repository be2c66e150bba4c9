import type { Market } from '@common/records/markets'
import { usePage } from '@kit'
import { shallowRef, watch, type Ref } from 'vue'
import { useAsyncData, type AsyncData } from '@common/async/useAsyncData'
import { monotonicNow } from '@common/time/monotonicNow'
import { useUserStore } from '../../session/user'
import { useSymbolStore } from '../symbol'

/** A list weighs as much as the tickers that the sockets tell in a fifth of a second. */
const pause = 5000
const longestSilence = 12_000
const markets: readonly Market[] = ['spot', 'contract']

export interface FreshPairs {
  pairs: AsyncData
  favourites: AsyncData
  /** Do the prices still come? */
  isLive: Readonly<Ref<boolean>>
}

/** Lists and favourites, and the prices of what is looked at, for as long as somebody does. Until they come there is what there was. */
export function useLivePairs(lookedAt: () => Market | 'all', isReady = () => true): FreshPairs {
  const symbols = useSymbolStore()
  const user = useUserStore()
  const { isSeen, onShow } = usePage()
  const isLive = shallowRef(true)
  const heardAt = shallowRef(0)
  const loadedAt = { spot: -Infinity, contract: -Infinity }

  /** Both to begin with. From then on a trader who turns to another list sees at once what has just come. */
  async function load() {
    const isDue = (market: Market) => monotonicNow() - loadedAt[market] > pause / 2
    const isWanted = (market: Market) => ['all', market].includes(lookedAt()) || loadedAt[market] < 0
    const due = markets.filter((market) => isWanted(market) && isDue(market))
    const answers = await Promise.all(
      due.map((market) => (market === 'spot' ? symbols.getSpot() : symbols.getContract())),
    )
    const failure = answers.find((answer) => answer !== true)
    if (failure) return failure
    for (const market of due) loadedAt[market] = heardAt.value = monotonicNow()
    return true
  }
  const pairs = useAsyncData(load, () => isReady() || undefined)
  const favourites = useAsyncData(symbols.getFavList, () =>
    isReady() ? user.quonUserInfo.id || user.quonUserInfo.uid : undefined,
  )
  pairs.keepFresh(pause)
  watch(lookedAt, () => pairs.state === 'there' && void pairs.renew())
  watch(
    [isSeen, heardAt],
    ([isSeenNow], _, onCleanup) => {
      isLive.value = true
      if (!isSeenNow) return
      const late = setTimeout(() => (isLive.value = false), longestSilence)
      onCleanup(() => clearTimeout(late))
    },
    { immediate: true },
  )

  onShow(() => favourites.state === 'there' && void favourites.renew())
  return { pairs, favourites, isLive }
}
