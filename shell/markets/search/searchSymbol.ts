/*
 * Opens the search popup and builds the address of a pair's page.
 */
import type { Market, Pair } from '@common/records/markets'
import { routes } from '@common/routes'
import { openPopup } from '../../views/openPopup'
import { popup } from '../../views/popups'

export interface SelectedPair {
  symbol: Pair
  type: Market
  priceScale?: number
}

/**
 * The page type selects the name of the event that is handed to the popup along with it, so a new
 * type needs an entry here.
 */
const eventNames = {
  spot: 'selectSymbol_spot',
  contract: 'selectSymbol_swap',
  symbol: 'selectQuotes_symbol',
} as const

export const searchPopup = popup<{ pageType: keyof typeof eventNames; pageFrom?: string }, SelectedPair>(
  '/pages/exchange/components/quotes/search',
  { duration: 100 },
)

/**
 * Resolves to the chosen pair, or to undefined if there is none.
 */
export const searchSymbol = (pageType: keyof typeof eventNames): Promise<SelectedPair | undefined> =>
  openPopup(searchPopup, { pageType, eventName: eventNames[pageType] })

export const pairPage = ({ symbol, type, priceScale }: SelectedPair): string =>
  routes.markets.pair({ symbol, symbolType: type, priceScale })
