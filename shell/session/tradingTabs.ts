import { isRecord } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { deviceStorage } from '@common/runtime/deviceStorage'
import type { Market, Pair } from '@common/records/markets'
import { parsePair } from '@common/records/pairs'
import { translate } from '@common/texts/translate'
import { routes } from '@common/routes'
import { pages, toast, waiting } from '@kit'
import { call } from '../requests/exchange'

const named = { spot: new Set<Pair>(), contract: new Set<Pair>() }

/** The exchange has named the pair, so it knows it. */
export const keepTraded = (market: Market, pair: Pair): void => void named[market].add(pair)

const tabs = {
  spot: {
    path: routes.trading.spot(),
    pair: deviceStorage.spotPair,
    ask: (symbol: Pair) => call(markets.spotSymbolInfo, { symbol }),
  },
  contract: {
    path: routes.trading.contract(),
    pair: deviceStorage.contractPair,
    ask: (symbol: Pair) => call(markets.contractSymbolInfo, { symbol }),
  },
}

/**
 * Shows a trading tab, with the pair if there is one. Links and pages of outside services may name anything: what the
 * exchange doesn't know is none, or their words would stand on the tab.
 */
async function show(market: Market, coin: string, couponNo = ''): Promise<void> {
  const { path, pair, ask } = tabs[market]
  const wanted = parsePair(coin)
  const askedOn = pages.current()
  if (wanted && !named[market].has(wanted)) {
    waiting.show()
    const answer = await ask(wanted)
    waiting.close()
    if (isRecord(answer)) keepTraded(market, wanted)
    else if (answer?.isLost) return toast(translate('networkError'))
    // Whoever didn't want to wait and has gone back stays where he is.
    if (pages.current() !== askedOn) return
  }
  if (named[market].has(wanted)) pair.set(wanted)
  if (couponNo) deviceStorage.coupon.set(couponNo)
  pages.switchTab(path)
}

export const showSpot = (coin: string): void => void show('spot', coin)

/** With the trial coupon, too, if there is one. */
export const showContract = (coin: string, couponNo = ''): void => void show('contract', coin, couponNo)
