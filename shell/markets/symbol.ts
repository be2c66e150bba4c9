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
import { tickerTable } from './tickers'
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

/** Where the order that the user gave the favourites lies on the device. */
const orders = { spot: deviceStorage.spotFavourites, contract: deviceStorage.contractFavourites }

/**
 * The markets that several screens share: tickers, favourites and the hot ranking.
 *
 * Tickers are read through `spot` and `contract` (see `tickerTable`): `symbols.spot.ticker('BTC/USDT')` follows one
 * pair, `symbols.spot.pairs` the pairs there are, `symbols.spotList` every ticker, batch by batch.
 */
export const useSymbolStore = defineStore('symbol', () => {
  const tables = { spot: tickerTable(), contract: tickerTable() }
  /** The favourites as the exchange keeps them. */
  const remote = { spot: shallowRef<Pair[]>([]), contract: shallowRef<Pair[]>([]) }
  /** The same in the user's own order, which stays on this device. */
  const local = { spot: shallowRef<Pair[]>([]), contract: shallowRef<Pair[]>([]) }
  const rankHotList = ref<RankItem[]>([])
  // They go with their member.
  watch(
    () => useUserStore().quonUserInfo.id,
    () => (remote.spot.value = remote.contract.value = []),
    { flush: 'sync' },
  )

  // Lists: a failed or empty answer leaves what was there. The loads tell whether they went well, or why not.

  async function loadTickers(market: Market): Promise<true | Envelope> {
    const tickers = await requests[market].tickers()
    if (!isList(tickers)) return tickers
    if (tickers.length) tables[market].replace(tickers)
    for (const { symbol } of tickers) keepTraded(market, symbol)
    return true
  }

  const askFavourites = { spot: staleGuard(), contract: staleGuard() }

  async function loadFavourites(market: Market): Promise<boolean> {
    const { id } = useUserStore().quonUserInfo
    const isNewest = askFavourites[market]()
    const favourites = rowsOf(await requests[market].favourites(), 'symbol')
    if (!favourites || id !== useUserStore().quonUserInfo.id) return false
    if (isNewest()) remote[market].value = favourites.map(({ symbol }) => symbol)
    return true
  }

  const both = <Outcome>(load: (market: Market) => Promise<Outcome | true>) =>
    Promise.all([load('spot'), load('contract')]).then((went) => went.find((each) => each !== true) ?? true)

  // The user's own order

  function keepOrder(market: Market, pairs: Pair[]): void {
    local[market].value = pairs
    orders[market].set(pairs)
  }

  function initFavLocal(): void {
    for (const market of ['spot', 'contract'] as const) local[market].value = [...orders[market].get()]
  }

  const addFavLocal = ({ symbol, type }: { symbol: Pair; type: Market }) =>
    keepOrder(type, [...new Set([...local[type].value, symbol])])
  const removeFavLocal = ({ symbol, type }: { symbol: Pair; type: Market }) =>
    keepOrder(
      type,
      local[type].value.filter((pair) => pair !== symbol),
    )

  // Changes. The exchange decides; only what it has done is done here too.

  async function change(
    type: 'add' | 'remove',
    { symbol, symbolType = 'spot' }: Favourite,
  ): Promise<boolean> {
    const answer = await requests[symbolType][type](symbol)
    if (!succeeded(answer)) showError(answer)
    if (answer.isUnknown) await loadFavourites(symbolType)
    return succeeded(answer)
  }

  const reorder = { add: addFavLocal, remove: removeFavLocal }

  /** Changes one favourite and says so. */
  async function setFav({
    type = 'add',
    ...favourite
  }: Favourite & { type?: 'add' | 'remove' }): Promise<boolean> {
    const { symbol, symbolType = 'spot' } = favourite
    if (!(await change(type, favourite))) return false
    const texts = useTexts().value
    toast(type === 'add' ? texts.addSuccess : texts.removeSuccess)
    if (await loadFavourites(symbolType)) reorder[type]({ symbol, type: symbolType })
    return true
  }

  /** One of several changes: the caller says how it went, and loads the favourites again. */
  const changeQuietly = (type: 'add' | 'remove') => async (favourite: Favourite) => {
    const isDone = await change(type, favourite)
    if (isDone) reorder[type]({ symbol: favourite.symbol, type: favourite.symbolType ?? 'spot' })
    return isDone
  }

  initFavLocal()

  return {
    ...tables,
    spotList: computed(() => tables.spot.all),
    contractList: computed(() => tables.contract.all),
    spotFavList: remote.spot,
    contractFavList: remote.contract,
    favSpotLocal: local.spot,
    favContractLocal: local.contract,
    rankHotList,

    getAllSymbolData: () => both(loadTickers),
    getSpot: () => loadTickers('spot'),
    getContract: () => loadTickers('contract'),
    getFavList: () => both(loadFavourites),
    loadFavourites,
    setFav,
    addFav: changeQuietly('add'),
    removeFav: changeQuietly('remove'),
    initFavLocal,
    addFavLocal,
    removeFavLocal,
    setFavLocalList: ({ list, type }: { list: Pair[]; type: Market }) => keepOrder(type, list),
    /** Live tickers, gathered by whoever listens to the sockets. */
    updateAllThumb: ({ list, type = 'spot' }: { list: Ticker[]; type?: Market }) => tables[type].merge(list),

    setSpotList: tables.spot.replace,
    setContractList: tables.contract.replace,
    setSpotFavList: (pairs: Pair[]) => void (remote.spot.value = pairs),
    setContractFavList: (pairs: Pair[]) => void (remote.contract.value = pairs),
    setRankHotList: (list: RankItem[]) => void (rankHotList.value = rowsOf(list, 'symbol') ?? []),
  }
})
