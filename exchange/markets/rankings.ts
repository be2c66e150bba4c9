/*
 * Ranks listings by a chosen measure. Each listing becomes a candidate with its last day and
 * price, is measured and sorted, and is then reduced to the fields of the answer. The measures put
 * the leading candidate at the highest number, so that one sort serves all rankings.
 */
import type { RankItem, RankType } from '@common/records/markets'
import type { Bar } from './bars'
import type { Listing } from './listings'
import { relativeChange, isOpen, lastPrice, turnover } from './quotes'
import { toDecimalNumber } from './decimals'

interface Candidate {
  listing: Listing
  day: Bar
  price: number
}

const measures: Record<RankType, (candidate: Candidate) => number> = {
  // Turnover, weighted by volatility.
  HOT: ({ listing, day }) =>
    Math.round(turnover(day, listing) * (1 + 20 * ((day.high - day.low) / day.open))),
  UP: ({ day }) => relativeChange(day),
  // Negated so that the largest loss leads; the answer shows the change with its real sign.
  LOW: ({ day }) => -relativeChange(day),
  // Volume compared with the coin's average.
  HOT_UP: ({ listing, day }) => Math.round((day.volume / listing.tape.profile.lots) * 1e4) / 1e4,
  VOLUME: ({ listing, day }) => turnover(day, listing),
  NEW_COIN: ({ listing }) => listing.coin.opensAt,
  MARKET_VALUE: ({ listing, price }) => Math.round(price * listing.coin.supply),
}
/**
 * These rankings are about coins, so their rows show BTC instead of BTC/USDT.
 */
const coinRankings: RankType[] = ['NEW_COIN', 'MARKET_VALUE']

/**
 * Counts own properties only, so inherited names such as constructor are no rankings.
 */
export const isRankType = (type: string | undefined): type is RankType => Object.hasOwn(measures, type ?? '')

export function rankListings(type: RankType, listings: Listing[], now: number, inverted = false): RankItem[] {
  // Coins that haven't opened take part only in NEW_COIN. The filter also makes a new array,
  // without which the sort would reorder the caller's listings.
  return listings
    .filter((listing) => type === 'NEW_COIN' || isOpen(listing, now))
    .map((listing) => {
      const candidate = { listing, day: listing.tape.lastDay(now), price: lastPrice(listing, now) }
      return { ...candidate, rank: measures[type](candidate) }
    })
    .sort((a, b) => (inverted ? a.rank - b.rank : b.rank - a.rank))
    .map(({ listing, day, price, rank }) => ({
      symbol: coinRankings.includes(type) ? listing.coin.code : listing.pair,
      currentPrice: price,
      chg: relativeChange(day),
      priceScale: listing.priceScale,
      volume: toDecimalNumber(day.volume, listing.lotScale),
      sort: type === 'LOW' ? relativeChange(day) : rank,
    }))
}
