/*
 * Answers requests for market lists, books, trades, candles, terms, coin information, rankings and
 * exchange rates. Both markets are registered through the same function with their own endpoints;
 * a handler finds the listing on the board and computes its answer for the current time. Request
 * fields arrive as texts whatever type the endpoint declares, so the handlers convert numbers
 * themselves and choose the fallbacks. Unknown pairs, coins, charts, rankings and currencies are
 * refused.
 */
import type { Endpoint } from '@common/backend/endpoint'
import { wholeBooks } from '@common/publicApi/calls'
import { markets } from '@common/backend/markets'
import type { CandleRow, LatestTrade, Market, Pair, Ticker, OrderBook } from '@common/records/markets'
import { day } from '../core/clock'
import { refuse } from '../core/context'
import type { ExchangeContext } from '../core/context'
import type { Board } from './board'
import { publicBook } from './book'
import { candleHistory, periods } from './candles'
import { coinInformation, quoteCoin, quoteCoinInformation } from './coinInformation'
import type { Listing } from './listings'
import { latestTrades } from './quotes'
import { isRankType, rankListings } from './rankings'
import { allRates, fiatRate } from './rates'
import { contractSpecification, contractTerms, spotTerms } from './terms'
import { words } from './words'

/**
 * Keeps the names of an endpoint's fields but makes each value an optional text, so the compiler
 * demands a conversion and a fallback.
 */
type FieldTexts<Fields> = { readonly [Name in keyof Fields]?: string }
type OfPair<Answer, More = object> = Endpoint<{ symbol: Pair } & More, Answer>

/**
 * Coins stay in the list of new coins for this long after they open.
 */
const announcedForMs = day

export function serveMarketData(context: ExchangeContext, board: Board) {
  const now = () => context.clock.now()

  // Registers an endpoint about a single pair. The answer function runs only when the pair is
  // listed on that market.
  function servePair<Fields extends { symbol: Pair }, Answer>(
    market: Market,
    endpoint: Endpoint<Fields, Answer>,
    answer: (listing: Listing, fields: FieldTexts<Fields>) => Answer,
  ) {
    context.answer(endpoint, ({ fields }) => {
      const listing = board.find(market, fields.symbol)
      return listing ? answer(listing, fields) : refuse(words.unknownPair)
    })
  }

  function serveMarket(
    market: Market,
    endpoints: {
      list: Endpoint<{ pageNo?: number; pageSize?: number }, Ticker[]>
      books: OfPair<OrderBook>[]
      trades: OfPair<LatestTrade[], { size?: number }>
      history: OfPair<CandleRow[], { resolution: string; from: number; to: number }>
    },
  ) {
    context.answer(endpoints.list, ({ fields }) => {
      const { from, count } = pageOf(fields)
      // The page is cut out first, so that the figures are computed for its rows only.
      return board
        .listed(market)
        .slice(from, from + count)
        .map(board.thumb)
    })
    for (const book of endpoints.books) servePair(market, book, (listing) => publicBook(listing, now()))
    // Gives 20 trades without a size and at most 100. An unreadable size becomes 0 and gives an
    // empty list.
    servePair(market, endpoints.trades, (listing, { size }) =>
      latestTrades(listing, now(), Math.min(100, Number(size ?? 20) || 0)),
    )
    context.answer(endpoints.history, ({ fields }) => {
      const listing = board.find(market, fields.symbol)
      const period = periods.find(({ resolution }) => resolution === fields.resolution)
      if (!listing) return refuse(words.unknownPair)
      if (!period) return refuse(words.noSuchChart)
      // A missing or unreadable start becomes 0, the earliest time, and such an end becomes the
      // current time.
      return candleHistory(listing, period, Number(fields.from) || 0, Number(fields.to) || now(), now())
    })
  }

  serveMarket('spot', {
    list: markets.spotMarket,
    books: [markets.spotPlateMini, wholeBooks.spot],
    trades: markets.spotTrades,
    history: markets.spotHistory,
  })
  serveMarket('contract', {
    list: markets.contractMarket,
    books: [markets.contractPlateMini, wholeBooks.contract],
    trades: markets.contractTrades,
    history: markets.contractHistory,
  })
  servePair('spot', markets.spotSymbolInfo, spotTerms)
  servePair('contract', markets.contractSymbolInfo, (contract) => contractTerms(contract, now()))
  servePair('contract', markets.contractSpecification, (contract) =>
    contractSpecification(contract, board.spotOf(contract), now()),
  )

  context.answer(markets.coinInfo, ({ fields, objectStore }) => {
    // Has to come before the lookup, which would search for a pair of the quote coin with USDT.
    if (fields.unit === quoteCoin.code) return quoteCoinInformation(coinPicture(objectStore, quoteCoin.code))
    const listing = board.find('spot', `${fields.unit}/USDT`)
    if (!listing) return refuse(words.unknownCoin)
    return coinInformation(listing, now(), coinPicture(objectStore, listing.coin.code))
  })
  // Contains coins that are still to open and those that opened less than a day ago, latest
  // opening first. The current time is sent along so that the two kinds can be told apart.
  context.answer(markets.newCoins, ({ objectStore }) => ({
    currentTime: now(),
    newCoinList: board
      .listed('spot')
      .filter(({ coin }) => coin.opensAt > now() - announcedForMs)
      .sort((a, b) => b.coin.opensAt - a.coin.opensAt)
      .map(({ coin }) => ({
        unit: coin.code,
        name: coin.name,
        imgUrl: coinPicture(objectStore, coin.code),
        onlineTime: coin.opensAt,
      })),
  }))
  context.answer(markets.rankList, ({ fields, objectStore }) => {
    if (!isRankType(fields.topType)) return refuse(words.noSuchRanking)
    const { from, count } = pageOf(fields)
    // All listings are ranked before the page is cut out. A symbol is a pair or a bare code
    // depending on the ranking; removing everything from the slash on turns both BTC/USDT and BTC
    // into BTC for the picture.
    return rankListings(fields.topType, board.listed('spot'), now(), fields.inverted === 'true')
      .slice(from, from + count)
      .map((item) => ({ ...item, logoUrl: coinPicture(objectStore, item.symbol.replace(/\/.*/, '')) }))
  })
  context.answer(markets.zones, () =>
    [...new Set(board.listed('spot').flatMap(({ coin }) => coin.zones))].map((label) => ({ label })),
  )

  context.answer(markets.allCurrencyRates, allRates)
  context.answer(markets.usdtRate, ({ fields }) => fiatRate(fields.currency) ?? refuse(words.unknownCurrency))
  context.answer(markets.coinRate, ({ fields }) => {
    const rate = fiatRate(fields.currency)
    const price = board.coinPrice(fields.coin ?? '')
    if (rate === undefined) return refuse(words.unknownCurrency)
    // Twelve significant digits remove the residue of binary fractions, which would turn 0.1 * 3
    // into 0.30000000000000004.
    return price === undefined ? refuse(words.unknownCoin) : Number((price * rate).toPrecision(12))
  })
}

/**
 * The address of the store has to end with a slash, since none is added here.
 */
const coinPicture = (objectStore: string, code: string) => `${objectStore}coins/${code}.svg`

/** Without a size, all rows are one page. */
function pageOf({ pageNo, pageSize }: { pageNo?: string; pageSize?: string }): {
  from: number
  count: number
} {
  const count = Number(pageSize) || Infinity
  // Page 3 with 20 rows starts at row 40. The first page is a case of its own because 0 * Infinity
  // would be NaN when no size is given; any later page then starts at Infinity and is empty.
  return { from: Number(pageNo) > 1 ? (Number(pageNo) - 1) * count : 0, count }
}
