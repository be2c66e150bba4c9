/*
 * Holds what a page shows of the chosen pair and keeps it current from requests and live topics.
 * Terms and coin start with a key that exists once the chart has had time to begin. Book, trades
 * and ticker lists are requested by load(), which runs when the page is shown, a pair is chosen or
 * reloaded, trading opens, or the connection is lost while the page is visible. Responses pass a
 * guard that drops them after a change of pair, and choose() clears the old data before it loads
 * the next.
 */
import { baseCoinOf } from '@common/records/pairs'
import { routes } from '@common/routes'
import { call } from '../requests/exchange'
import { marketSegment, markets, topics } from '@common/backend/markets'
import { isBareRecord, rowsOf, type Envelope } from '@common/backend/endpoint'
import { staleGuard } from '@common/async/staleGuard'
import type {
  Market,
  CoinInformation,
  ContractSymbol,
  LatestTrade,
  Pair,
  SpotSymbol,
  Ticker,
  OrderBook,
} from '@common/records/markets'
import { idleTime, phone, usePage } from '@kit'
import { computed, reactive, shallowRef } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { useTopic } from '../realtime/useTopic'
import { onConnectionLoss } from '../realtime/connectionLoss'
import { useFiatStore } from '../session/fiat'
import { useSymbolStore } from '../markets/symbol'
import { type SelectedPair } from '../markets/search/searchSymbol'
import { clearVisibleOrder } from '../session/visibleOrder'
import { keepTraded } from '../session/tradingTabs'
import { useQuery } from '../views/useQuery'
import { selectedPairOf } from './route'
import { useBookAndTrades } from './useBookAndTrades'
import { useOpening } from './useOpening'

type SymbolInfo = Partial<SpotSymbol & ContractSymbol>

interface Requests {
  info(symbol: Pair): Promise<SymbolInfo | Envelope>
  book(symbol: Pair): Promise<OrderBook | Envelope>
  trades(symbol: Pair, size: number): Promise<LatestTrade[] | Envelope>
}

const requests: Record<Market, Requests> = {
  spot: {
    info: (symbol) => call(markets.spotSymbolInfo, { symbol }),
    book: (symbol) => call(markets.spotPlateMini, { symbol }),
    trades: (symbol, size) => call(markets.spotTrades, { symbol, size }),
  },
  contract: {
    info: (symbol) => call(markets.contractSymbolInfo, { symbol }),
    book: (symbol) => call(markets.contractPlateMini, { symbol }),
    trades: (symbol, size) => call(markets.contractTrades, { symbol, size }),
  },
}

/** Delay for whole ticker lists while there is a price to show and the chart needs the connection. */
const tickersDelayMs = 1500
/** Requests wait for the chart to start, but at most this long. */
const maxRequestDelayMs = 200

export function usePair() {
  const page = usePage()
  const symbols = useSymbolStore()
  const fiat = useFiatStore()

  const chosen = shallowRef<SelectedPair>(selectedPairOf(useQuery(routes.markets.pair)))
  const market = computed(() => chosen.value.type)
  /** The pair's last ticker, for pairs that aren't on the list or while there is none. */
  const lastTicker = shallowRef<Ticker>()
  const ticker = computed(() => symbols[market.value].ticker(chosen.value.symbol) ?? lastTicker.value)
  const isFresh = () => symbols[market.value].isFresh(chosen.value.symbol)
  // Whether the shown ticker is recent enough to count as live. Its age decides when the page is
  // shown or the pair changes; a live ticker of the pair sets it at once.
  const isCurrent = shallowRef(isFresh())
  const symbolInfo = shallowRef<SymbolInfo>()
  // The exchange's message when it refuses the pair's terms, otherwise empty.
  const refusal = shallowRef('')
  // Undefined until a response has come, null if that response has no coin.
  const coinInfo = shallowRef<CoinInformation | null>()
  const { book, trades, setBook, setTrades, updateSide, addTrades, clear } = useBookAndTrades()
  // With || a 0 counts as missing too: an onlineTime of 0 gives way to openTime, and 0 in the end
  // means already open.
  const opensAt = computed(() => symbolInfo.value?.onlineTime || symbolInfo.value?.openTime || 0)
  // load uses variables declared further down. It can't run too early, because opensAt is 0 until
  // the terms arrive and so no countdown starts here.
  const { isOpen, left } = useOpening(() => opensAt.value, load)

  /** The response of the returned function is dropped once another pair is selected. */
  function createPairRequest<Response, Outcome>(
    fetchData: (selected: SelectedPair) => Promise<Response>,
    handleResponse: (response: Response) => Outcome,
  ) {
    // Compares the market too, since the same symbol may exist on both.
    const guard = staleGuard(() => [chosen.value.symbol, chosen.value.type])
    return async () => {
      // Taken before the request, so that it stands for the pair that is asked for.
      const isCurrentPair = guard()
      const response = await fetchData(chosen.value)
      return isCurrentPair() && handleResponse(response)
    }
  }

  const loadInfo = createPairRequest(
    ({ symbol, type }) => requests[type].info(symbol),
    (response) => {
      // Terms and a lost connection leave the message empty; only an answer from the exchange can
      // fill it.
      refusal.value = isBareRecord(response) || response?.isLost ? '' : (response?.msg ?? '')
      // False means not loaded, and the terms are requested again.
      if (!isBareRecord(response)) return false
      symbolInfo.value = response
      keepTraded(market.value, chosen.value.symbol)
      return true
    },
  )
  const loadCoin = createPairRequest(
    ({ symbol }) => call(markets.coinInfo, { unit: symbolInfo.value?.coinSymbol ?? baseCoinOf(symbol) }),
    (response) => {
      // A refusal goes back as it is and leaves coinInfo alone, while an empty response or a
      // record without a unit sets it to null.
      if (response && !isBareRecord(response)) return response
      coinInfo.value = response?.unit ? response : null
      return true
    },
  )
  const loadBook = createPairRequest(
    ({ symbol, type }) => requests[type].book(symbol),
    (response) => {
      // A refused book is passed on as undefined, so that live orders can be shown without it.
      setBook(isBareRecord(response) ? response : undefined)
      return isBareRecord(response)
    },
  )
  const loadTrades = createPairRequest(
    ({ symbol, type }) => requests[type].trades(symbol, 50),
    (response) => {
      const loadedTrades = rowsOf(response, 'direction')
      setTrades(loadedTrades)
      return loadedTrades !== undefined
    },
  )

  const hasChartStarted = shallowRef(false)
  // Undefined holds the requests back; later a new key, such as "spot BTC/USDT", loads the data of
  // that pair.
  const pairKey = () => (hasChartStarted.value ? `${market.value} ${chosen.value.symbol}` : undefined)
  const terms = useAsyncData(loadInfo, pairKey)
  // Waits while the terms load, because loadCoin takes the coin's name from them.
  const coin = useAsyncData(loadCoin, () => (terms.state === 'loading' ? undefined : pairKey()))

  /** The topic contains the tickers of all pairs. */
  function updateTicker(thumb: Ticker) {
    if (thumb.symbol !== chosen.value.symbol) return
    lastTicker.value = thumb
    isCurrent.value = true
    // The store's ticker is preferred to lastTicker, so without this an old price on the list
    // would stay visible.
    symbols.updateAllThumb({ list: [thumb], type: market.value })
  }
  const segment = () => marketSegment[market.value]
  const { isLive } = useTopic(market, () => topics.thumb(segment()), updateTicker)
  useTopic(market, () => topics.tradePlate(segment(), chosen.value.symbol), updateSide)
  useTopic(market, () => topics.trade(segment(), chosen.value.symbol), addTrades)

  let tickersTimer: ReturnType<typeof setTimeout> | undefined
  function loadTickers() {
    // Restarts the wait, so that quick changes of pair lead to one request for the lists.
    clearTimeout(tickersTimer)
    tickersTimer = setTimeout(
      () => {
        // Can only raise the flag: a live ticker may have come in meanwhile, and an old list must
        // not undo that.
        void symbols.getAllSymbolData().then(() => void (isCurrent.value ||= isFresh()))
        void fiat.refresh()
      },
      ticker.value ? tickersDelayMs : 0,
    )
  }

  // The first call skips terms and coin, which the key has just started, so they aren't requested
  // twice.
  function load(): void {
    // Data that hasn't loaded yet is retried automatically.
    for (const data of [terms, coin]) if (data.state === 'loaded') void data.refresh()
    void loadBook()
    void loadTrades()
    loadTickers()
  }

  const hasNetwork = shallowRef<boolean>()
  async function checkNetwork() {
    hasNetwork.value = (await phone.network.type()) !== 'none'
  }
  void checkNetwork()
  const unsubscribers = [
    phone.network.onChange(({ connected }) => (hasNetwork.value = connected)),
    onConnectionLoss(() => page.isShown() && load()),
  ]

  page.onShow(async () => {
    clearVisibleOrder()
    // The ticker may have aged while the page was hidden.
    isCurrent.value = isFresh()
    await idleTime(maxRequestDelayMs)
    hasChartStarted.value = true
    load()
  })
  page.onUnload(() => {
    clearTimeout(tickersTimer)
    for (const unsubscribe of unsubscribers) unsubscribe()
  })

  // The price scale comes from the terms, then the ticker, then the selection, and is 2 if none
  // has one. An old ticker makes isLive false even with a connection, except before trading opens.
  return reactive({
    symbol: computed(() => chosen.value.symbol),
    symbolType: computed(() => chosen.value.type),
    chosen,
    symbolInfo,
    refusal,
    coinInfo,
    coin,
    priceScale: computed(
      () => symbolInfo.value?.priceScale ?? ticker.value?.priceScale ?? chosen.value.priceScale ?? 2,
    ),
    ticker,
    book,
    trades,
    hasNetwork,
    isLive: computed(() => isLive.value && (isCurrent.value || !ticker.value || !isOpen.value)),
    isOpen,
    left,
    opensAt,

    choose(next: SelectedPair) {
      // Choosing the same pair again keeps its data on the page and only reloads it.
      const isOther = next.symbol !== chosen.value.symbol || next.type !== chosen.value.type
      if (isOther) {
        // Has to come first, since isFresh() below and the guards read the chosen pair.
        chosen.value = next
        lastTicker.value = symbolInfo.value = coinInfo.value = undefined
        refusal.value = ''
        isCurrent.value = isFresh()
        clear()
      }
      load()
    },
    reload() {
      void checkNetwork()
      load()
    },
  })
}

export type ShownPair = ReturnType<typeof usePair>
