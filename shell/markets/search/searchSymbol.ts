import type { Market, Pair } from '@common/records/markets'
import { routes } from '@common/routes'
import { openPopup } from '../../views/openPopup'
import { popup } from '../../views/popups'

export interface ChosenSymbol {
  symbol: Pair
  type: Market
  priceScale?: number
}

const eventNames = {
  spot: 'selectSymbol_spot',
  contract: 'selectSymbol_swap',
  symbol: 'selectQuotes_symbol',
} as const

export const searchPopup = popup<{ pageType: keyof typeof eventNames; pageFrom?: string }, ChosenSymbol>(
  '/pages/exchange/components/quotes/search',
  { duration: 100 },
)

/** Opens the search on the current screen and resolves with the selected pair. */
export const searchSymbol = (pageType: keyof typeof eventNames): Promise<ChosenSymbol | undefined> =>
  openPopup(searchPopup, { pageType, eventName: eventNames[pageType] })

export const symbolPage = ({ symbol, type, priceScale }: ChosenSymbol): string =>
  routes.markets.pair({ symbol, symbolType: type, priceScale })
