import { baseCoinOf } from '@common/records/pairs'
import { routes } from '@common/routes'
import { call } from '../requests/exchange'
import { marketSegment, markets, topics } from '@common/backend/markets'
import { isRecord, rowsOf, type Envelope } from '@common/backend/endpoint'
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
import { priceObjectOf } from './priceObject'
import { chosenBy } from './route'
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

/** Whole lists of tickers wait, in ms, while the page has something to show and the chart needs the line. */
const calm = 1500
/** Questions about the pair let the chart begin, but don't wait longer than this for a quiet moment. */
const hurry = 200

/**
 * The pair that a page shows: first the one that it was opened for, then whichever the user picks. What the app knows
 * of it is there at once, the rest as it arrives, and live news for as long as the page is shown.
 */
export function usePair() {
  const page = usePage()
  const symbols = useSymbolStore()
  const fiat = useFiatStore()

  const chosen = shallowRef<SelectedPair>(chosenBy(useQuery(routes.markets.pair)))
  const market = computed(() => chosen.value.type)
  /** The last ticker of a pair that isn't on the list, or as long as there is no list. */
  const heard = shallowRef<Ticker>()
  const ticker = computed(() => symbols[market.value].ticker(chosen.value.symbol) ?? heard.value)
  /** Is the ticker that of now, and not one that the app remembers? */
  const isFresh = () => symbols[market.value].isFresh(chosen.value.symbol)
  const isCurrent = shallowRef(isFresh())
  const symbolInfo = shallowRef<SymbolInfo>()
  /** Why the exchange doesn't tell the terms, where it says so. */
  const refusal = shallowRef('')
  /** Null: the exchange knows nothing about the coin. */
  const productInfo = shallowRef<CoinInformation | null>()
  const { buySellData, tradeList, setBook, setTrades, takeBook, takeTrades, clear } = useBookAndTrades()
  const opensAt = computed(() => symbolInfo.value?.onlineTime || symbolInfo.value?.openTime || 0)
  const { isOpen, left } = useOpening(() => opensAt.value, load)

  /** Asks about the pair on show. The answer counts only as long as it is that pair. Did it tell anything? */
  function about<Answer, Outcome>(
    ask: (of: SelectedPair) => Promise<Answer>,
    take: (answer: Answer) => Outcome,
  ) {
    const next = staleGuard(() => [chosen.value.symbol, chosen.value.type])
    return async () => {
      const isWanted = next()
      const answer = await ask(chosen.value)
      return isWanted() && take(answer)
    }
  }

  const loadInfo = about(
    ({ symbol, type }) => requests[type].info(symbol),
    (answer) => {
      refusal.value = isRecord(answer) || answer?.isLost ? '' : (answer?.msg ?? '')
      if (!isRecord(answer)) return false
      symbolInfo.value = answer
      keepTraded(market.value, chosen.value.symbol)
      return true
    },
  )
  const loadCoin = about(
    ({ symbol }) => call(markets.coinInfo, { unit: symbolInfo.value?.coinSymbol ?? baseCoinOf(symbol) }),
    (answer) => {
      if (answer && !isRecord(answer)) return answer
      productInfo.value = answer?.unit ? answer : null
      return true
    },
  )
  const loadBook = about(
    ({ symbol, type }) => requests[type].book(symbol),
    (answer) => {
      setBook(isRecord(answer) ? answer : undefined)
      return isRecord(answer)
    },
  )
  const loadTrades = about(
    ({ symbol, type }) => requests[type].trades(symbol, 50),
    (answer) => {
      const trades = rowsOf(answer, 'direction')
      setTrades(trades)
      return trades !== undefined
    },
  )

  /** Nothing is asked before the chart has begun. */
  const isCalm = shallowRef(false)
  const subject = () => (isCalm.value ? `${market.value} ${chosen.value.symbol}` : undefined)
  const terms = useAsyncData(loadInfo, subject)
  const coin = useAsyncData(loadCoin, () => (terms.state === 'loading' ? undefined : subject()))

  /** Tickers of other pairs come along. */
  function takeTicker(thumb: Ticker) {
    if (thumb.symbol !== chosen.value.symbol) return
    heard.value = thumb
    isCurrent.value = true
    symbols.updateAllThumb({ list: [thumb], type: market.value })
  }
  const line = () => marketSegment[market.value]
  const { isLive } = useTopic(market, () => topics.thumb(line()), takeTicker)
  useTopic(market, () => topics.tradePlate(line(), chosen.value.symbol), takeBook)
  useTopic(market, () => topics.trade(line(), chosen.value.symbol), takeTrades)

  let tickers: ReturnType<typeof setTimeout> | undefined
  function loadTickers() {
    clearTimeout(tickers)
    tickers = setTimeout(
      () => {
        void symbols.getAllSymbolData().then(() => void (isCurrent.value ||= isFresh()))
        void fiat.refresh()
      },
      ticker.value ? calm : 0,
    )
  }

  function load(): void {
    // What has never come is on its way by itself.
    for (const known of [terms, coin]) if (known.state === 'there') void known.renew()
    void loadBook()
    void loadTrades()
    loadTickers()
  }

  /** Nothing until the phone has said so. */
  const hasNetwork = shallowRef<boolean>()
  async function checkNetwork() {
    hasNetwork.value = (await phone.network.type()) !== 'none'
  }
  void checkNetwork()
  const stopListening = [
    phone.network.onChange(({ connected }) => (hasNetwork.value = connected)),
    onConnectionLoss(() => page.isShown() && load()),
  ]

  page.onShow(async () => {
    clearVisibleOrder()
    isCurrent.value = isFresh()
    await idleTime(hurry)
    isCalm.value = true
    load()
  })
  page.onUnload(() => {
    clearTimeout(tickers)
    for (const stop of stopListening) stop()
  })

  return reactive({
    symbol: computed(() => chosen.value.symbol),
    symbolType: computed(() => chosen.value.type),
    chosen,
    symbolInfo,
    refusal,
    productInfo,
    /** Of `productInfo`. */
    coin,
    priceScale: computed(
      () => symbolInfo.value?.priceScale ?? ticker.value?.priceScale ?? chosen.value.priceScale ?? 2,
    ),
    priceObject: computed(() => ticker.value && priceObjectOf(ticker.value)),
    buySellData,
    tradeList,
    hasNetwork,
    isLive: computed(() => isLive.value && (isCurrent.value || !ticker.value || !isOpen.value)),
    /** While it isn't, `left` counts down to `opensAt`. */
    isOpen,
    left,
    opensAt,

    /** Shows another pair, or asks again about the same one. */
    choose(next: SelectedPair) {
      const isOther = next.symbol !== chosen.value.symbol || next.type !== chosen.value.type
      if (isOther) {
        chosen.value = next
        heard.value = symbolInfo.value = productInfo.value = undefined
        refusal.value = ''
        isCurrent.value = isFresh()
        clear()
      }
      load()
    },
    /** The user doesn't want to wait until the page does this by itself. */
    reload() {
      void checkNetwork()
      load()
    },
  })
}

export type ShownPair = ReturnType<typeof usePair>
