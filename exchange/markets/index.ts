/*
 * Builds the simulated market and returns the functions through which the rest of the exchange
 * reads and changes it. One seed drawn at the start goes into the listings, a board holds these,
 * and the feed, the data endpoints and the favourites all work on that same board. A question
 * about a pair first finds its listing and then computes the answer for the current time, so no
 * prices are kept here. Changes act on the same listing objects: a push alters their tapes, and
 * joined orders are attached to them.
 */
import type {
  BookRow,
  LatestTrade,
  MarginTier,
  Market,
  Pair,
  Side,
  SpotSymbol,
  OrderBook,
} from '@common/records/markets'
import type { ExchangeContext } from '../core/context'
import { serveMarketData } from './marketData'
import { createBoard } from './board'
import { bookAt, ordersAt } from './book'
import { serveFavourites } from './favourites'
import { createFeed, type FeedRates } from './feed'
import { createListings } from './listings'
import type { Coin, Listing, ListingOptions } from './listings'
import { fundingRate, isOpen, lastPrice, markPrice, tradeRecord } from './quotes'
import { type ContractTerms, contractTerms, marginTiers, spotTerms } from './terms'
import { watchPrice } from './watch'
import type { PriceWatch } from './watch'

export { serveCoinPictures } from './pictures'
export type { PriceWatch } from './watch'

/**
 * Seed and start time are left out of the listing options because serveMarkets supplies them
 * itself.
 */
export interface MarketOptions extends Pick<ListingOptions, 'pairs' | 'nextOpeningDelayMs'>, FeedRates {}

/** All functions return nothing for unlisted pairs. */
export interface Markets {
  /** Every coin with a spot pair, by size of the market. */
  coins(): Coin[]
  /** In USDT. */
  coinPrice(code: string): number | undefined
  spotTerms(pair: Pair): SpotSymbol | undefined
  contractTerms(pair: Pair): ContractTerms | undefined
  marginTiers(pair: Pair): MarginTier[] | undefined
  contractPair(id: number): Pair | undefined
  isOpen(market: Market, pair: Pair): boolean
  lastPrice(market: Market, pair: Pair): number | undefined
  markPrice(pair: Pair): number | undefined
  /** The rate that longs pay to shorts for the current period, which ends at 0:00, 8:00 or 16:00 in UTC+8. */
  fundingRate(pair: Pair, at?: number): number | undefined
  /** The orders of non-members. Empty until the pair opens. */
  book(market: Market, pair: Pair): OrderBook | undefined
  /** One side of them by best price, deeper than the public book. */
  orders(market: Market, pair: Pair, side: Side): Iterable<BookRow>
  /** Adds members' orders to the public book. */
  joinBook(market: Market, pair: Pair, orders: () => OrderBook): void
  onTrade(market: Market, pair: Pair, listener: (trade: LatestTrade) => void): () => void
  /** Reports the next trade at or beyond a price. */
  watch(market: Market, pair: Pair, reached: (trade: LatestTrade) => void): PriceWatch
  /** Multiplies a coin's price on both markets, in even steps over some seconds. */
  push(pair: Pair, factor: number, seconds: number): void
  publish(market: Market, topic: string, body: unknown): void
}

export function serveMarkets(context: ExchangeContext, options: MarketOptions = {}): Markets {
  const { clock } = context
  // A whole number below 2 ** 32. Prices derive from it, so a context with the same random source
  // and start time gets the same listings again.
  const seed = Math.floor(context.random() * 2 ** 32)
  const board = createBoard(clock, createListings({ ...options, seed, now: clock.now() }))
  const feed = createFeed(context, board, options)
  serveMarketData(context, board)
  serveFavourites(context, board)

  // Turns a function of a listing and a time into one of a market and a pair. The listing is
  // looked up and the clock read on each call, and an unlisted pair gives undefined.
  const forListing =
    <Answer>(answer: (listing: Listing, now: number) => Answer) =>
    (market: Market, pair: Pair): Answer | undefined => {
      const listing = board.find(market, pair)
      return listing && answer(listing, clock.now())
    }
  return {
    coins: () => board.listed('spot').map(({ coin }) => coin),
    coinPrice: board.coinPrice,
    spotTerms: (pair) => forListing(spotTerms)('spot', pair),
    contractTerms: (pair) => forListing(contractTerms)('contract', pair),
    marginTiers: (pair) => forListing(marginTiers)('contract', pair),
    // A contract has the same id as the spot pair of its coin, so only the contracts may be
    // searched.
    contractPair: (id) => board.listed('contract').find((contract) => contract.id === id)?.pair,
    isOpen: (market, pair) => forListing(isOpen)(market, pair) ?? false,
    lastPrice: forListing(lastPrice),
    markPrice: (pair) =>
      forListing((contract, now) => markPrice(contract, board.spotOf(contract), now))('contract', pair),
    // With a time, the answer is the rate of the period that contains it, which may differ from
    // the current one.
    fundingRate: (pair, at) =>
      forListing((contract, now) => fundingRate(contract, at ?? now))('contract', pair),
    book: forListing(bookAt),
    orders: (market, pair, side) =>
      forListing((listing, now) => ordersAt(listing, side, now))(market, pair) ?? [],
    // The listing keeps the function rather than its result, and a second call replaces the first.
    joinBook(market, pair, orders) {
      const listing = board.find(market, pair)
      if (listing) listing.membersOrders = orders
    },
    onTrade(market, pair, listener) {
      const listing = board.find(market, pair)
      // Callers can end the subscription without checking whether the pair exists.
      if (!listing) return () => {}
      return feed.onTrades(listing, (trades) => {
        for (const trade of trades) listener(tradeRecord(listing, trade))
      })
    },
    watch(market, pair, reached) {
      const listing = board.find(market, pair)
      return listing ? watchPrice(clock, listing, reached) : () => {}
    },
    // Passes two steps per second, so 90 seconds make 180 steps, and at least one step for very
    // short times. Both markets get the same factor, or they would drift apart. A coin without a
    // contract is pushed on the spot market alone.
    push(pair, factor, seconds) {
      for (const listing of [board.find('contract', pair), board.find('spot', pair)])
        listing?.tape.push(clock.now(), factor, Math.max(1, Math.round(seconds * 2)))
    },
    publish: feed.publish,
  }
}
