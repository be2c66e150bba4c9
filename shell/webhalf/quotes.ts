import { readPair } from '@common/records/pairs'
import { ways } from '@common/ways'
import { bus, pages, phone } from '@kit'

declare module '@kit/bus' {
  interface BusEvents {
    /** Quotes of another pair are wanted; it lies under `quotes_symbol`. */
    quotesDetail: void
  }
}

export function openQuotes(coin: string, type: string): void {
  const symbol = readPair(coin)
  phone.storage.set('quotes_symbol', JSON.stringify({ symbol, type }))
  bus.emit('quotesDetail')
  pages.open(ways.markets.quote({ symbol, symbolType: type === 'contract' ? type : 'spot' }))
}
