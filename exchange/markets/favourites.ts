/*
 * Keeps the favourite pairs of each member in memory and answers the requests to list, add and
 * remove them. The same three handlers are set up once for the spot market and once for the
 * contract market, each time with a separate store, so a pair marked in one market is not marked
 * in the other. Nothing is written to disk here, so the lists last only as long as the process.
 */
import type { Endpoint } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import type { Market, Pair } from '@common/records/markets'
import { refuse } from '../core/context'
import type { ExchangeContext } from '../core/context'
import type { Board } from './board'
import { words } from './words'

/** Limits the memory that one member can use. */
const maxFavourites = 500

export function serveFavourites(context: ExchangeContext, board: Board) {
  serveList('spot', markets.spotFavourites, markets.addSpotFavourite, markets.removeSpotFavourite)
  serveList(
    'contract',
    markets.contractFavourites,
    markets.addContractFavourite,
    markets.removeContractFavourite,
  )

  // The three endpoints of one call share the map below through their closures. Calling this twice
  // for the same market would create a second, unconnected store.
  function serveList(
    market: Market,
    find: Endpoint<object, { symbol: Pair }[]>,
    add: Endpoint<{ symbol: Pair }>,
    remove: Endpoint<{ symbol: Pair }>,
  ) {
    const lists = new Map<number, Set<Pair>>()
    // A member without a list gets an empty array. Otherwise the pairs come in the order in which
    // they were added, as a Set keeps it.
    context.answerMember(find, ({ member }) =>
      [...(lists.get(member.user.id) ?? [])].map((symbol) => ({ symbol })),
    )
    context.answerMember(add, ({ member, fields }) => {
      const listing = board.find(market, fields.symbol)
      if (!listing) return refuse(words.unknownPair)
      // A new set is stored only after the limit has been checked, so a refused request leaves no
      // entry behind.
      const list = lists.get(member.user.id) ?? new Set()
      // The check comes before the insertion: with 499 pairs one more is accepted, and with 500
      // the request is refused.
      if (list.size >= maxFavourites) return refuse(words.tooManyFavourites)
      // The pair is taken from the listing and not from the request, so the set holds only pairs
      // that the board knew. Adding a pair again below the limit changes nothing and keeps its
      // place.
      lists.set(member.user.id, list.add(listing.pair))
      return undefined
    })
    context.answerMember(remove, ({ member, fields }) => {
      // Unlike adding, removing doesn't consult the board, so a pair that is no longer listed can
      // still be taken off. Removing an absent pair does nothing and is no error.
      lists.get(member.user.id)?.delete(fields.symbol ?? '')
    })
  }
}
