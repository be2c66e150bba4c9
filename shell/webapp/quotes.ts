import { deviceStorage } from '@common/runtime/deviceStorage'
import { parsePair } from '@common/records/pairs'
import { routes } from '@common/routes'
import { bus, pages } from '@kit'

declare module '@kit/bus' {
  interface BusEvents {
    /** Requests the quotes of the pair that is stored under `quotes_symbol`. */
    quotesDetail: void
  }
}

export function openQuotes(coin: string, type: string): void {
  const symbol = parsePair(coin)
  deviceStorage.quotesPagePair.set({ symbol, type })
  bus.emit('quotesDetail')
  pages.open(routes.markets.quote({ symbol, symbolType: type === 'contract' ? type : 'spot' }))
}
