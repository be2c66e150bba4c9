import { withQuery } from '@common/addresses'
import type { Market, Pair } from '@common/records/markets'
import { bus, createPopup } from '@kit'

/** The pair that a user has picked. */
export interface ChosenSymbol {
  symbol: Pair
  type: Market
  priceScale?: number
}

declare module '@kit/bus' {
  interface BusEvents {
    selectSymbol_spot: ChosenSymbol
    selectSymbol_swap: ChosenSymbol
    selectQuotes_symbol: ChosenSymbol
  }
}

const answers = {
  spot: 'selectSymbol_spot',
  contract: 'selectSymbol_swap',
  symbol: 'selectQuotes_symbol',
} as const

/**
 * Lets the user pick a pair over the current screen: the spot tab, the contract tab or the page of a symbol. `take`
 * hears of it at most once, and not at all when the user changes their mind.
 */
export function searchSymbol(pageType: keyof typeof answers, take: (chosen: ChosenSymbol) => void): void {
  const eventName = answers[pageType]
  bus.off(eventName) // of an earlier search that ended without a choice
  bus.once(eventName, take)
  createPopup('/pages/exchange/components/quotes/search', { pageType, eventName }).show('fade-in', 100)
}

export const symbolPage = ({ symbol, type, priceScale }: ChosenSymbol): string =>
  withQuery('/pages/market/symbol', { symbol, symbolType: type, priceScale })
