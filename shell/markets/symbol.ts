/*
 * Holds the tickers, favourites and hot ranking of the spot and contract markets in one Pinia
 * store. Ticker lists fetched from the exchange replace a market's table, while `updateAllThumb`
 * merges later prices into pairs already there. Favourites exist twice: as the exchange's list,
 * and as the user's own order, kept in memory and in device storage. `setFav`, `addFav` and
 * `removeFav` ask the exchange first and touch the own order only after its confirmation. Both
 * kinds of list must be replaced as whole arrays, because their shallow refs don't notice changes
 * inside an array.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { call } from '../requests/exchange'
import { markets } from '@common/backend/markets'
import { type Envelope, isList, rowsOf, succeeded } from '@common/backend/endpoint'
import { staleGuard } from '@common/async/staleGuard'
import type { Market, Pair, RankItem, Ticker } from '@common/records/markets'
import { toast } from '@kit'
import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import { useTexts } from '../session/i18n'
import { showError } from '@common/async/outcome'
import { createTickerTable } from './tickers'
import { keepTraded } from '../session/tradingTabs'
import { useUserStore } from '../session/user'

interface Favourite {
  symbol: Pair
  symbolType?: Market
}

const requests = {
  spot: {
    tickers: () => call(markets.spotMarket),
    favourites: () => call(markets.spotFavourites),
    add: (symbol: Pair) => call(markets.addSpotFavourite, { symbol }),
    remove: (symbol: Pair) => call(markets.removeSpotFavourite, { symbol }),
  },
  contract: {
    tickers: () => call(markets.contractMarket),
    favourites: () => call(markets.contractFavourites),
    add: (symbol: Pair) => call(markets.addContractFavourite, { symbol }),
    remove: (symbol: Pair) => call(markets.removeContractFavourite, { symbol }),
  },
}

/** The user's own order of favourites is stored on the phone. */
const storedOrders = { spot: deviceStorage.spotFavourites, contract: deviceStorage.contractFavourites }

/**
 * `symbols.spot.ticker('BTC/USDT')` follows one pair, `symbols.spot.pairs` the list of pairs, and `symbols.spotList`
 * all tickers (see `createTickerTable`).
 */
export const useSymbolStore = defineStore('symbol', () => {
  const tables = { spot: createTickerTable(), contract: createTickerTable() }
  const exchangeFavourites = { spot: shallowRef<Pair[]>([]), contract: shallowRef<Pair[]>([]) }
  const ownOrder = { spot: shallowRef<Pair[]>([]), contract: shallowRef<Pair[]>([]) }
  const rankHotList = ref<RankItem[]>([])
  // The sync flush empties both lists in the same step in which the id changes, so code that runs
  // next doesn't see the former user's favourites. `ownOrder` isn't cleared here.
  watch(
    () => useUserStore().quonUserInfo.id,
    () => (exchangeFavourites.spot.value = exchangeFavourites.contract.value = []),
    { flush: 'sync' },
  )

  // A failed or empty response keeps the current list. Loading functions resolve with `true` or the refusal.

  async function loadTickers(market: Market): Promise<true | Envelope> {
    const tickers = await requests[market].tickers()
    if (!isList(tickers)) return tickers
    // `replace` deletes pairs that are missing from the new list, so an empty one would clear the
    // table. The result is `true` all the same.
    if (tickers.length) tables[market].replace(tickers)
    for (const { symbol } of tickers) keepTraded(market, symbol)
    return true
  }

  const favouritesGuards = { spot: staleGuard(), contract: staleGuard() }

  async function loadFavourites(market: Market): Promise<boolean> {
    const { id } = useUserStore().quonUserInfo
    const isLatest = favouritesGuards[market]()
    const favourites = rowsOf(await requests[market].favourites(), 'symbol')
    // The id was read before the request. If the user has changed meanwhile, the response belongs
    // to the former one and would refill the lists that the watcher has emptied.
    if (!favourites || id !== useUserStore().quonUserInfo.id) return false
    // An overtaken response isn't written, yet still counts as loaded.
    if (isLatest()) exchangeFavourites[market].value = favourites.map(({ symbol }) => symbol)
    return true
  }

  // Loads both markets at once and gives the first result other than `true`, spot before contract:
  // `[true, false]` gives `false`. It needs `??`, since `||` would turn a found `false` into
  // `true`.
  const loadBoth = <Outcome>(load: (market: Market) => Promise<Outcome | true>) =>
    Promise.all([load('spot'), load('contract')]).then(
      (results) => results.find((result) => result !== true) ?? true,
    )

  function saveOrder(market: Market, pairs: Pair[]): void {
    ownOrder[market].value = pairs
    storedOrders[market].set(pairs)
  }

  function initFavLocal(): void {
    for (const market of ['spot', 'contract'] as const)
      ownOrder[market].value = [...storedOrders[market].get()]
  }

  // A pair that is already in the list keeps its place: adding A to A, B gives A, B.
  const addFavLocal = ({ symbol, type }: { symbol: Pair; type: Market }) =>
    saveOrder(type, [...new Set([...ownOrder[type].value, symbol])])
  const removeFavLocal = ({ symbol, type }: { symbol: Pair; type: Market }) =>
    saveOrder(
      type,
      ownOrder[type].value.filter((pair) => pair !== symbol),
    )

  // Changes are only applied after the exchange has confirmed them.

  async function change(
    type: 'add' | 'remove',
    { symbol, symbolType = 'spot' }: Favourite,
  ): Promise<boolean> {
    const response = await requests[symbolType][type](symbol)
    if (!succeeded(response)) showError(response)
    // The exchange may have carried out the change after all, so its list is loaded again before
    // the caller gets the result.
    if (response.isUnknown) await loadFavourites(symbolType)
    return succeeded(response)
  }

  const updateOrder = { add: addFavLocal, remove: removeFavLocal }

  async function setFav({
    type = 'add',
    ...favourite
  }: Favourite & { type?: 'add' | 'remove' }): Promise<boolean> {
    const { symbol, symbolType = 'spot' } = favourite
    if (!(await change(type, favourite))) return false
    const texts = useTexts().value
    toast(type === 'add' ? texts.addSuccess : texts.removeSuccess)
    // After a failed reload the own order stays as it was, but the result is still `true`, because
    // the exchange has confirmed the change.
    if (await loadFavourites(symbolType)) updateOrder[type]({ symbol, type: symbolType })
    return true
  }

  /** Changes one of several favourites. The caller shows the result and reloads the list. */
  const changeQuietly = (type: 'add' | 'remove') => async (favourite: Favourite) => {
    const isDone = await change(type, favourite)
    if (isDone) updateOrder[type]({ symbol: favourite.symbol, type: favourite.symbolType ?? 'spot' })
    return isDone
  }

  initFavLocal()

  // The two ticker lists are computed, because `all` is a getter: reading it once here would fix
  // the list of that moment.
  return {
    ...tables,
    spotList: computed(() => tables.spot.all),
    contractList: computed(() => tables.contract.all),
    spotFavList: exchangeFavourites.spot,
    contractFavList: exchangeFavourites.contract,
    favSpotLocal: ownOrder.spot,
    favContractLocal: ownOrder.contract,
    rankHotList,

    getAllSymbolData: () => loadBoth(loadTickers),
    getSpot: () => loadTickers('spot'),
    getContract: () => loadTickers('contract'),
    getFavList: () => loadBoth(loadFavourites),
    loadFavourites,
    setFav,
    addFav: changeQuietly('add'),
    removeFav: changeQuietly('remove'),
    initFavLocal,
    addFavLocal,
    removeFavLocal,
    setFavLocalList: ({ list, type }: { list: Pair[]; type: Market }) => saveOrder(type, list),
    // Skips pairs that the table doesn't hold, so prices have no effect before a ticker list has
    // been loaded.
    updateAllThumb: ({ list, type = 'spot' }: { list: Ticker[]; type?: Market }) => tables[type].merge(list),

    setSpotList: tables.spot.replace,
    setContractList: tables.contract.replace,
    setSpotFavList: (pairs: Pair[]) => void (exchangeFavourites.spot.value = pairs),
    setContractFavList: (pairs: Pair[]) => void (exchangeFavourites.contract.value = pairs),
    setRankHotList: (list: RankItem[]) => void (rankHotList.value = rowsOf(list, 'symbol') ?? []),
  }
})
