import { deviceStorage } from '@common/runtime/deviceStorage'
import type { Market, Pair } from '@common/records/markets'
import { usePage } from '@kit'
import { readonly, shallowRef } from 'vue'
import { searchSymbol } from '../markets/search/searchSymbol'
import { clearVisibleOrder } from '../session/visibleOrder'
import { showContract, showSpot } from '../session/tradingTabs'

/** The pair on a trading tab: the last one, until the trader chooses another here or brings one from another screen. */
export function useTabPair(market: Market) {
  const last = market === 'spot' ? deviceStorage.spotPair : deviceStorage.contractPair
  const pair = shallowRef<Pair>(last.get() || 'BTC/USDT')
  usePage().onShow(() => {
    pair.value = last.get() || pair.value
    clearVisibleOrder()
  })

  function choose(next: Pair): void {
    pair.value = next
    last.set(next)
  }

  return {
    pair: readonly(pair),
    choose,
    /** Pairs of the other market lead to its tab. */
    async search(): Promise<void> {
      const chosen = await searchSymbol(market)
      if (!chosen) return
      if (chosen.type === market) choose(chosen.symbol)
      else if (chosen.type === 'spot') showSpot(chosen.symbol)
      else showContract(chosen.symbol)
    },
  }
}
