/*
 * Stores the chosen pair and its type before `quotesDetail` goes out, because the event carries no
 * data and a listener has to find the pair in the store. The quote page opens last; a type other
 * than "contract" opens as "spot".
 */
import { kept } from '@common/halves/kept'
import { readPair } from '@common/records/pairs'
import { ways } from '@common/ways'
import { bus, pages } from '@kit'

declare module '@kit/bus' {
  interface BusEvents {
    /** Quotes of another pair are wanted; it lies under `quotes_symbol`. */
    quotesDetail: void
  }
}

export function openQuotes(coin: string, type: string): void {
  const symbol = readPair(coin)
  kept.quotedPair.set({ symbol, type })
  bus.emit('quotesDetail')
  pages.open(ways.markets.quote({ symbol, symbolType: type === 'contract' ? type : 'spot' }))
}
