/*
 * Opens the spot or contract tab on a named pair after asking the exchange for its terms. A
 * confirmed pair is remembered in memory, so it isn't asked for again. The pair and the coupon are
 * stored before the tab is switched.
 */
import { isBareRecord } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { deviceStorage } from '@common/runtime/deviceStorage'
import type { Market, Pair } from '@common/records/markets'
import { parsePair } from '@common/records/pairs'
import { translate } from '@common/texts/translate'
import { routes } from '@common/routes'
import { pages, toast, waiting } from '@kit'
import { call } from '../requests/exchange'

/**
 * Kept by market, since a pair confirmed for spot may have no contract.
 */
const knownPairs = { spot: new Set<Pair>(), contract: new Set<Pair>() }

export const keepTraded = (market: Market, pair: Pair): void => void knownPairs[market].add(pair)

const tabs = {
  spot: {
    path: routes.trading.spot(),
    pair: deviceStorage.spotPair,
    fetchTerms: (symbol: Pair) => call(markets.spotSymbolInfo, { symbol }),
  },
  contract: {
    path: routes.trading.contract(),
    pair: deviceStorage.contractPair,
    fetchTerms: (symbol: Pair) => call(markets.contractSymbolInfo, { symbol }),
  },
}

/** Links and outside pages may name a pair that doesn't exist. */
async function show(market: Market, coin: string, couponNo = ''): Promise<void> {
  const { path, pair, fetchTerms } = tabs[market]
  const requested = parsePair(coin)
  // Taken before the request, to tell afterwards whether the user has moved on.
  const openedFrom = pages.current()
  if (requested && !knownPairs[market].has(requested)) {
    waiting.show()
    const response = await fetchTerms(requested)
    waiting.close()
    // A lost answer ends here with a toast. Any other refusal goes on and opens the tab on the
    // pair stored last.
    if (isBareRecord(response)) keepTraded(market, requested)
    else if (response?.isLost) return toast(translate('networkError'))
    if (pages.current() !== openedFrom) return
  }
  if (knownPairs[market].has(requested)) pair.set(requested)
  // Set after the early returns, so an opening that was given up leaves no coupon behind.
  if (couponNo) deviceStorage.contractCoupon.set(couponNo)
  pages.switchTab(path)
}

export const showSpot = (coin: string): void => void show('spot', coin)

export const showContract = (coin: string, couponNo = ''): void => void show('contract', coin, couponNo)
