import type { Market, Pair } from '@common/records/markets'
import { routes } from '@common/routes'
import { openPopup } from '../../views/openPopup'
import { popup } from '../../views/popups'

/** The pair that a user has picked. */
export interface ChosenSymbol {
  symbol: Pair
  type: Market
  priceScale?: number
}

const answers = {
  spot: 'selectSymbol_spot',
  contract: 'selectSymbol_swap',
  symbol: 'selectQuotes_symbol',
} as const

export const searchPopup = popup<{ pageType: keyof typeof answers; pageFrom?: string }, ChosenSymbol>(
  '/pages/exchange/components/quotes/search',
  { duration: 100 },
)

/** Lets the user pick a pair over the current screen: the spot tab, the contract tab or the page of a symbol. */
export const searchSymbol = (pageType: keyof typeof answers): Promise<ChosenSymbol | undefined> =>
  openPopup(searchPopup, { pageType, eventName: answers[pageType] })

export const symbolPage = ({ symbol, type, priceScale }: ChosenSymbol): string =>
  routes.markets.pair({ symbol, symbolType: type, priceScale })
