/*
 * Finds listings by market and pair and prices them at the current time of the clock. The maps are
 * built once, but whether a coin is announced is checked on every call, so a coin appears as soon
 * as the clock reaches its announcement.
 */
import type { Market, Pair, Ticker } from '@common/records/markets'
import type { Clock } from '../core/clock'
import type { Listing } from './listings'
import { lastPrice, thumb } from './quotes'

export type Board = ReturnType<typeof createBoard>

export function createBoard(clock: Clock, listings: Record<Market, Listing[]>) {
  const indexByPair = (market: Market) => new Map(listings[market].map((listing) => [listing.pair, listing]))
  const byPair = { spot: indexByPair('spot'), contract: indexByPair('contract') }
  const isAnnounced = ({ coin }: Listing) => coin.announcedAt <= clock.now()

  function find(market: Market, pair = ''): Listing | undefined {
    const listing = byPair[market].get(pair)
    return listing && isAnnounced(listing) ? listing : undefined
  }
  /** The spot pair of a contract, which is its index. */
  const spotOf = (contract: Listing): Listing => byPair.spot.get(contract.pair) ?? contract

  return {
    find,
    spotOf,
    listed: (market: Market): Listing[] => listings[market].filter(isAnnounced),
    // Only a contract passes on a second listing, its index; without a spot pair that is the
    // contract itself.
    thumb: (listing: Listing): Ticker =>
      thumb(listing, clock.now(), listing.market === 'contract' ? spotOf(listing) : undefined),
    // Takes codes in either case: "btc" is looked up as BTC/USDT. Unknown and unannounced coins
    // give undefined, not 0.
    coinPrice(code: string): number | undefined {
      if (code.toUpperCase() === 'USDT') return 1
      const listing = find('spot', `${code.toUpperCase()}/USDT` satisfies Pair)
      return listing && lastPrice(listing, clock.now())
    },
  }
}
