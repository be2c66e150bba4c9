import type {
  BookRow,
  LatestTrade,
  MarginTier,
  Market,
  Pair,
  Side,
  SpotSymbol,
  TradePlate,
} from '@common/records/markets'
import type { Frame } from '../frame/frame'
import { marketAnswers } from './answers'
import { openBoard } from './board'
import { bookAt, ordersAt } from './book'
import { favourites } from './favourites'
import { openFeed, type Pace } from './feed'
import { makeListings } from './listings'
import type { Coin, Listing, ListingOptions } from './listings'
import { fundingRate, isOpen, lastPrice, markPrice, tradeRecord } from './quotes'
import { type ContractTerms, contractTerms, marginTiers, spotTerms } from './terms'
import { watchPrice } from './watch'
import type { PriceWatch } from './watch'

export { coinPictures } from './pictures'
export type { PriceWatch } from './watch'

export interface MarketOptions extends Pick<ListingOptions, 'pairs' | 'nextOpening'>, Pace {}

/** What the other areas ask the markets. Nothing is answered for a pair that isn't listed. */
export interface Markets {
  /** Every coin with a spot pair, the largest first. */
  coins(): Coin[]
  /** In USDT. */
  coinPrice(code: string): number | undefined
  spotTerms(pair: Pair): SpotSymbol | undefined
  contractTerms(pair: Pair): ContractTerms | undefined
  marginTiers(pair: Pair): MarginTier[] | undefined
  /** The pair of a contract id. */
  contractPair(id: number): Pair | undefined
  isOpen(market: Market, pair: Pair): boolean
  lastPrice(market: Market, pair: Pair): number | undefined
  markPrice(pair: Pair): number | undefined
  /** What longs pay shorts for the eight hours that a moment lies in, which end at 0, 8 and 16 o'clock in UTC+8. */
  fundingRate(pair: Pair, at?: number): number | undefined
  /** The orders of everybody who isn't a member here. Empty on both sides while the pair isn't open. */
  book(market: Market, pair: Pair): TradePlate | undefined
  /** One side of them, the best price first, and deeper than it is shown: what an order at the market meets. */
  orders(market: Market, pair: Pair, side: Side): Iterable<BookRow>
  /** Members' own orders stand in the book that all see. */
  joinBook(market: Market, pair: Pair, orders: () => TradePlate): void
  /** Each trade from now on, in its order, until the returned function is called. */
  onTrade(market: Market, pair: Pair, listener: (trade: LatestTrade) => void): () => void
  /** Tells of the next trade at or beyond a price, without looking at those before it. */
  watch(market: Market, pair: Pair, reached: (trade: LatestTrade) => void): PriceWatch
  /** Takes a coin's price on both markets to so many times what it would have been, evenly within some seconds. */
  push(pair: Pair, factor: number, seconds: number): void
  /** Sends a record to all listeners of a topic, such as the one on which members hear of their orders. */
  publish(market: Market, topic: string, body: unknown): void
}

/** Prices, books, trades, candles, rankings and everything else that all can see, and each member's favourites. */
export function marketsArea(context: Frame, options: MarketOptions = {}): Markets {
  const { clock } = context
  const seed = Math.floor(context.chance() * 2 ** 32)
  const board = openBoard(clock, makeListings({ ...options, seed, now: clock.now() }))
  const feed = openFeed(context, board, options)
  marketAnswers(context, board)
  favourites(context, board)

  const ask =
    <Answer>(answer: (listing: Listing, now: number) => Answer) =>
    (market: Market, pair: Pair): Answer | undefined => {
      const listing = board.find(market, pair)
      return listing && answer(listing, clock.now())
    }
  return {
    coins: () => board.listed('spot').map(({ coin }) => coin),
    coinPrice: board.coinPrice,
    spotTerms: (pair) => ask(spotTerms)('spot', pair),
    contractTerms: (pair) => ask(contractTerms)('contract', pair),
    marginTiers: (pair) => ask(marginTiers)('contract', pair),
    contractPair: (id) => board.listed('contract').find((contract) => contract.id === id)?.pair,
    isOpen: (market, pair) => ask(isOpen)(market, pair) ?? false,
    lastPrice: ask(lastPrice),
    markPrice: (pair) =>
      ask((contract, now) => markPrice(contract, board.spotOf(contract), now))('contract', pair),
    fundingRate: (pair, at) => ask((contract, now) => fundingRate(contract, at ?? now))('contract', pair),
    book: ask(bookAt),
    orders: (market, pair, side) => ask((listing, now) => ordersAt(listing, side, now))(market, pair) ?? [],
    joinBook(market, pair, orders) {
      const listing = board.find(market, pair)
      if (listing) listing.membersOrders = orders
    },
    onTrade(market, pair, listener) {
      const listing = board.find(market, pair)
      if (!listing) return () => {}
      return feed.onTrades(listing, (trades) => {
        for (const trade of trades) listener(tradeRecord(listing, trade))
      })
    },
    watch(market, pair, reached) {
      const listing = board.find(market, pair)
      return listing ? watchPrice(clock, listing, reached) : () => {}
    },
    push(pair, factor, seconds) {
      for (const listing of [board.find('contract', pair), board.find('spot', pair)])
        listing?.tape.push(clock.now(), factor, Math.max(1, Math.round(seconds * 2)))
    },
    publish: feed.publish,
  }
}
