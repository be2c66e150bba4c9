import { isList, succeeded } from '@common/backend/endpoint'
import { latest } from '@common/latest'
import type { Market, Pair, RankItem, Thumb } from '@common/records/markets'
import { phone, toast } from '@kit'
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { quotesService } from '../services/quotesService'
import { useTexts } from './i18n'
import { tickerTable } from './tickers'
import { useUserStore } from './user'

interface Favourite {
  symbol: Pair
  symbolType?: Market
}

const requests = {
  spot: {
    tickers: quotesService.spotMarket,
    favourites: quotesService.customerList,
    add: quotesService.addSave,
    remove: quotesService.removeSave,
  },
  swap: {
    tickers: quotesService.contractMarket,
    favourites: quotesService.customerContractList,
    add: quotesService.addContractSave,
    remove: quotesService.removeContractSave,
  },
}

/** Where the order that the user gave the favourites lies on the device. */
const orderKeys = { spot: 'spotCustomerFav', swap: 'contractCustomerFav' }

/**
 * The markets that several screens share: tickers, favourites and the hot ranking.
 *
 * Tickers are read through `spot` and `swap` (see `tickerTable`): `symbols.spot.ticker('BTC/USDT')` follows one
 * pair, `symbols.spot.pairs` the pairs there are, `symbols.spotList` every ticker, batch by batch.
 */
export const useSymbolStore = defineStore('symbol', () => {
  const tables = { spot: tickerTable(), swap: tickerTable() }
  /** The favourites as the exchange keeps them. */
  const remote = { spot: shallowRef<Pair[]>([]), swap: shallowRef<Pair[]>([]) }
  /** The same in the user's own order, which stays on this device. */
  const local = { spot: shallowRef<Pair[]>([]), swap: shallowRef<Pair[]>([]) }
  const rankHotList = ref<RankItem[]>([])

  // Lists: a failed or empty answer leaves what was there.

  async function loadTickers(market: Market): Promise<true> {
    const answer = await requests[market].tickers()
    if (isList(answer) && answer.length) tables[market].replace(answer)
    return true
  }

  const askFavourites = { spot: latest(), swap: latest() }

  async function loadFavourites(market: Market): Promise<boolean> {
    const { id } = useUserStore().quonUserInfo
    const isNewest = askFavourites[market]()
    const answer = await requests[market].favourites()
    if (!isList(answer) || id !== useUserStore().quonUserInfo.id) return false
    if (isNewest()) remote[market].value = answer.map(({ symbol }) => symbol)
    return true
  }

  const both = (load: (market: Market) => Promise<boolean>) =>
    Promise.all([load('spot'), load('swap')]).then((): true => true)

  // The user's own order

  function keepOrder(market: Market, pairs: Pair[]): void {
    local[market].value = pairs
    phone.storage.set(orderKeys[market], pairs.join(','))
  }

  function initFavLocal(): void {
    for (const market of ['spot', 'swap'] as const)
      local[market].value = phone.storage.get(orderKeys[market]).split(',').filter(Boolean)
  }

  const addFavLocal = ({ symbol, type }: { symbol: Pair; type: Market }) =>
    keepOrder(type, [...local[type].value, symbol])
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
    if (!succeeded(answer)) toast(answer.message || answer.msg || useTexts().value.czsb)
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
    swapList: computed(() => tables.swap.all),
    spotFavList: remote.spot,
    swapFavList: remote.swap,
    favSpotLocal: local.spot,
    favSwapLocal: local.swap,
    rankHotList,

    getAllSymbolData: () => both(loadTickers),
    getSpot: () => loadTickers('spot'),
    getSwap: () => loadTickers('swap'),
    getFavList: () => both(loadFavourites),
    setFav,
    addFav: changeQuietly('add'),
    removeFav: changeQuietly('remove'),
    initFavLocal,
    addFavLocal,
    removeFavLocal,
    setFavLocalList: ({ list, type }: { list: Pair[]; type: Market }) => keepOrder(type, list),
    /** Live tickers, gathered by whoever listens to the sockets. */
    updateAllThumb: ({ list, type = 'spot' }: { list: Thumb[]; type?: Market }) => tables[type].merge(list),

    setSpotList: tables.spot.replace,
    setSwapList: tables.swap.replace,
    setSpotFavList: (pairs: Pair[]) => void (remote.spot.value = pairs),
    setSwapFavList: (pairs: Pair[]) => void (remote.swap.value = pairs),
    setRankHotList: (list: RankItem[]) => void (rankHotList.value = list),
  }
})
