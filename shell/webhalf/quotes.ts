import { bus, pages, phone } from '@kit'

declare module '@kit/bus' {
  interface BusEvents {
    /** Quotes of another pair are wanted; it lies under `quotes_symbol`. */
    quotesDetail: void
  }
}

/** Opens the quotes of a coin, whether it comes as "BTC", "BTC_USDT" or "BTC/USDT". */
export function openQuotes(coin: string, type: string): void {
  const symbol = `${coin.replace('_USDT', '').replace('/USDT', '')}/USDT`
  phone.storage.set('quotes_symbol', JSON.stringify({ symbol, type }))
  bus.emit('quotesDetail')
  pages.open(`/pages/exchange/quotesDetailNew?symbol=${symbol}`)
}
