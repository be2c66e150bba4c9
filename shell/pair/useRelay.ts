/*
 * Passes live tickers, book sides and trades from the bus to the handlers of one pair while its
 * page exists. Each pair and market gets its own listeners and an addKline request; a change of
 * pair or the page's unloading undoes both.
 */
import { bus, usePage } from '@kit'
import { computed, watch } from 'vue'
import type { ShownPair } from './usePair'
import { globalSocket } from '../live/marketHub'

/** Live figures from the sockets that all screens share. */
export function useRelay(pair: ShownPair): void {
  const page = usePage()
  const market = computed(() => (pair.symbolType === 'contract' ? 'swap' : 'market'))

  globalSocket()
  const ask = (eventName: 'addKline' | 'removeKline', symbolType = market.value, symbol = pair.symbol) =>
    bus.emit('kline_event', { eventName, symbolType, symbol })

  const stop = watch(
    [market, () => pair.symbol],
    ([type, symbol], _, onCleanup) => {
      const listeners = [
        bus.on(`thumb_${type}`, pair.takeTicker),
        bus.on(`deep_${type}_${symbol}`, pair.takeBook),
        bus.on(`order_${type}_${symbol}`, pair.takeTrades),
      ]
      onCleanup(() => {
        for (const stopListening of listeners) stopListening()
        // Type and symbol are passed in, because the defaults would already name the new pair
        // here.
        ask('removeKline', type, symbol)
      })
      ask('addKline')
    },
    { immediate: true },
  )
  // Another page that showed the same pair may have ended its relay.
  page.onShow(() => ask('addKline'))
  page.onUnload(stop)
}
