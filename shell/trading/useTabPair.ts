/*
 * Keeps the pair of one market's tab, in a ref for the screen and in device storage for the next
 * start. Storage is read again whenever the page is shown, so a pair stored elsewhere in the
 * meantime takes effect. A found pair stays on this tab or opens the other market's, depending on
 * its type.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import type { Market, Pair } from '@common/records/markets'
import { usePage } from '@kit'
import { readonly, shallowRef } from 'vue'
import { searchSymbol } from '../markets/search/searchSymbol'
import { clearVisibleOrder } from '../session/visibleOrder'
import { showContract, showSpot } from '../session/tradingTabs'

export function useTabPair(market: Market) {
  const storedPair = market === 'spot' ? deviceStorage.spotPair : deviceStorage.contractPair
  const pair = shallowRef<Pair>(storedPair.get() || 'BTC/USDT')
  usePage().onShow(() => {
    // Empty storage keeps the present pair here and doesn't bring back BTC/USDT.
    pair.value = storedPair.get() || pair.value
    clearVisibleOrder()
  })

  function selectPair(next: Pair): void {
    pair.value = next
    storedPair.set(next)
  }

  return {
    pair: readonly(pair),
    selectPair,
    /** Pairs of the other market open on its tab. */
    async search(): Promise<void> {
      const selected = await searchSymbol(market)
      if (!selected) return
      if (selected.type === market) selectPair(selected.symbol)
      else if (selected.type === 'spot') showSpot(selected.symbol)
      else showContract(selected.symbol)
    },
  }
}
