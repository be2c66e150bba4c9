import type { Market, Pair, Thumb } from '@common/records/markets'
import type { Clock } from '../frame/clock'
import type { Listing } from './listings'
import { lastPrice, thumb } from './quotes'

export type Board = ReturnType<typeof openBoard>

/** Which pairs are listed where at this moment. */
export function openBoard(clock: Clock, listings: Record<Market, Listing[]>) {
  const named = (market: Market) => new Map(listings[market].map((listing) => [listing.pair, listing]))
  const byPair = { spot: named('spot'), contract: named('contract') }
  const announced = ({ coin }: Listing) => coin.announced <= clock.now()

  function find(market: Market, pair = ''): Listing | undefined {
    const listing = byPair[market].get(pair)
    return listing && announced(listing) ? listing : undefined
  }
  /** Every contract's coin is traded on the spot market too: its index. */
  const spotOf = (contract: Listing): Listing => byPair.spot.get(contract.pair) ?? contract

  return {
    find,
    spotOf,
    listed: (market: Market): Listing[] => listings[market].filter(announced),
    thumb: (listing: Listing): Thumb =>
      thumb(listing, clock.now(), listing.market === 'contract' ? spotOf(listing) : undefined),
    /** In USDT; the code in any letter case. */
    coinPrice(code: string): number | undefined {
      if (code.toUpperCase() === 'USDT') return 1
      const listing = find('spot', `${code.toUpperCase()}/USDT` satisfies Pair)
      return listing && lastPrice(listing, clock.now())
    },
  }
}
