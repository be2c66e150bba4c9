import type { Pair, Ticker } from '@common/records/markets'
import { monotonicNow } from '@common/time/monotonicNow'
import { computed, markRaw, shallowRef, type ShallowRef } from 'vue'

/** Each pair has a ref of its own, so that only views of this pair render again. */
interface Cell {
  latest: Ticker
  readonly shown: ShallowRef<Ticker>
  receivedAt: number
}

const maxAgeMs = 5000

/**
 * The tickers of one market, built for thousands of price changes a second. Each way of reading tracks only what it needs:
 * - `ticker(pair)`: one pair.
 * - `pairs`: the list of pairs in the exchange's order. Changes only when pairs are added or removed.
 * - `all`: all latest tickers, a new list for each batch. For sorting and filtering; not computed while unused.
 */
export function createTickerTable() {
  const cells = new Map<Pair, Cell>()
  const pairs = shallowRef<readonly Pair[]>([])
  const batch = shallowRef(0)

  const all = computed<readonly Ticker[]>(() => {
    void batch.value
    return pairs.value.flatMap((pair) => cells.get(pair)?.latest ?? [])
  })

  function put(pair: Pair, ticker: Ticker, receivedAt: number): void {
    const cell = cells.get(pair)
    if (!cell) return void cells.set(pair, { latest: ticker, shown: shallowRef(ticker), receivedAt })
    cell.shown.value = cell.latest = ticker
    cell.receivedAt = receivedAt
  }

  return markRaw({
    get pairs() {
      return pairs.value
    },
    get all() {
      return all.value
    },

    ticker(pair: Pair): Ticker | undefined {
      void pairs.value // tracks added and removed pairs
      return cells.get(pair)?.shown.value
    },

    /** Only visible pairs are updated all the time. */
    isFresh: (pair: Pair): boolean => monotonicNow() - (cells.get(pair)?.receivedAt ?? -Infinity) < maxAgeMs,

    replace(tickers: readonly Ticker[]): void {
      const receivedAt = monotonicNow()
      for (const ticker of tickers) put(ticker.symbol, ticker, receivedAt)
      const newPairs = [...new Set(tickers.map(({ symbol }) => symbol))]
      const pairSet = new Set(newPairs)
      for (const pair of cells.keys()) if (!pairSet.has(pair)) cells.delete(pair)
      if (
        newPairs.length !== pairs.value.length ||
        newPairs.some((pair, index) => pair !== pairs.value[index])
      )
        pairs.value = newPairs
      batch.value++
    },

    /** Updates existing pairs. The first of several tickers of a pair counts. */
    merge(tickers: readonly Ticker[]): void {
      const merged = new Set<Pair>()
      const receivedAt = monotonicNow()
      for (const ticker of tickers) {
        const cell = cells.get(ticker.symbol)
        if (!cell || merged.has(ticker.symbol)) continue
        merged.add(ticker.symbol)
        put(ticker.symbol, withNewPrices(cell.latest, ticker), receivedAt)
      }
      if (merged.size) batch.value++
    },
  })
}

/** Keeps scale and zones of the list. Written out, because spreading is ten times slower here. */
function withNewPrices({ symbol, priceScale, label }: Ticker, ticker: Ticker): Ticker {
  const { open, high, low, close, change, chg, volume, turnover, usdRate, baseUsdRate, feePercent } = ticker
  return {
    symbol,
    open,
    high,
    low,
    close,
    change,
    chg,
    volume,
    turnover,
    usdRate,
    baseUsdRate,
    feePercent,
    priceScale,
    label,
  }
}
