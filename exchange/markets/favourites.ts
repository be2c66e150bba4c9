import type { Endpoint } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import type { Market, Pair } from '@common/records/markets'
import { refuse } from '../frame/frame'
import type { Frame } from '../frame/frame'
import type { Board } from './board'
import { words } from './words'

/** More than anybody looks at, and few enough that nobody can fill the memory. */
const mostFavourites = 500

/** Each member keeps two lists: one for spot pairs, one for contracts. */
export function favourites(context: Frame, board: Board) {
  keep('spot', markets.spotFavourites, markets.addSpotFavourite, markets.removeSpotFavourite)
  keep('contract', markets.contractFavourites, markets.addContractFavourite, markets.removeContractFavourite)

  function keep(
    market: Market,
    find: Endpoint<object, { symbol: Pair }[]>,
    add: Endpoint<{ symbol: Pair }>,
    remove: Endpoint<{ symbol: Pair }>,
  ) {
    const lists = new Map<number, Set<Pair>>()
    context.answerMember(find, ({ member }) =>
      [...(lists.get(member.user.id) ?? [])].map((symbol) => ({ symbol })),
    )
    context.answerMember(add, ({ member, fields }) => {
      const listing = board.find(market, fields.symbol)
      if (!listing) return refuse(words.unknownPair)
      const list = lists.get(member.user.id) ?? new Set()
      if (list.size >= mostFavourites) return refuse(words.tooManyFavourites)
      lists.set(member.user.id, list.add(listing.pair))
      return undefined
    })
    context.answerMember(remove, ({ member, fields }) => {
      lists.get(member.user.id)?.delete(fields.symbol ?? '')
    })
  }
}
