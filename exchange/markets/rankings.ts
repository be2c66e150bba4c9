import type { RankItem, RankType } from '@common/records/markets'
import type { Bar } from './bars'
import type { Listing } from './listings'
import { changeOf, isOpen, lastPrice, turnover } from './quotes'
import { decimal } from './decimals'

interface Candidate {
  listing: Listing
  day: Bar
  price: number
}

/** What each ranking counts; the largest comes first. */
const measures: Record<RankType, (candidate: Candidate) => number> = {
  // A coin is hot when much of it is traded and its price moves.
  HOT: ({ listing, day }) =>
    Math.round(turnover(day, listing) * (1 + 20 * ((day.high - day.low) / day.open))),
  UP: ({ day }) => changeOf(day),
  LOW: ({ day }) => -changeOf(day),
  // Trending: more is traded than on a usual day of this coin.
  HOT_UP: ({ listing, day }) => Math.round((day.volume / listing.tape.character.lots) * 1e4) / 1e4,
  VOLUME: ({ listing, day }) => turnover(day, listing),
  NEW_COIN: ({ listing }) => listing.coin.opens,
  MARKET_VALUE: ({ listing, price }) => Math.round(price * listing.coin.supply),
}
const coinsAlone: RankType[] = ['NEW_COIN', 'MARKET_VALUE']

export const isRankType = (type: string | undefined): type is RankType => Object.hasOwn(measures, type ?? '')

/** All open pairs in the order of a ranking; coming coins stand among the new ones. */
export function ranking(type: RankType, listings: Listing[], now: number, inverted = false): RankItem[] {
  return listings
    .filter((listing) => type === 'NEW_COIN' || isOpen(listing, now))
    .map((listing) => {
      const candidate = { listing, day: listing.tape.lastDay(now), price: lastPrice(listing, now) }
      return { ...candidate, rank: measures[type](candidate) }
    })
    .sort((a, b) => (inverted ? a.rank - b.rank : b.rank - a.rank))
    .map(({ listing, day, price, rank }) => ({
      symbol: coinsAlone.includes(type) ? listing.coin.code : listing.pair,
      currentPrice: price,
      chg: changeOf(day),
      priceScale: listing.priceScale,
      volume: decimal(day.volume, listing.lotScale),
      sort: type === 'LOW' ? changeOf(day) : rank,
    }))
}
