import type { Pair, Ticker } from '@common/records/markets'
import { monotonicNow } from '@common/time/monotonicNow'
import { computed, markRaw, shallowRef, type ShallowRef } from 'vue'

/** One pair's ticker. It is replaced as a whole, so only what shows this pair is drawn again. */
interface Cell {
  latest: Ticker
  readonly shown: ShallowRef<Ticker>
  heardAt: number
}

/** So long, in ms, a price passes for that of now. */
const freshness = 5000

/**
 * The tickers of one market, built for thousands of price changes a second.
 *
 * Three ways to read them, from the finest to the coarsest. Each follows only what it names:
 * - `ticker(pair)`: one pair. For a row, a header, a form.
 * - `pairs`: which pairs there are, in the back end's order. Changes only when pairs come or go. For a list that
 *   draws its rows by pair.
 * - `all`: every latest ticker, a new list once a batch. For sorting, filtering and searching; costs nothing while
 *   nobody reads it.
 */
export function tickerTable() {
  const cells = new Map<Pair, Cell>()
  const pairs = shallowRef<readonly Pair[]>([])
  const batch = shallowRef(0)

  const all = computed<readonly Ticker[]>(() => {
    void batch.value
    return pairs.value.flatMap((pair) => cells.get(pair)?.latest ?? [])
  })

  function put(pair: Pair, ticker: Ticker, heardAt: number): void {
    const cell = cells.get(pair)
    if (!cell) return void cells.set(pair, { latest: ticker, shown: shallowRef(ticker), heardAt })
    cell.shown.value = cell.latest = ticker
    cell.heardAt = heardAt
  }

  return markRaw({
    get pairs() {
      return pairs.value
    },
    get all() {
      return all.value
    },

    ticker(pair: Pair): Ticker | undefined {
      void pairs.value // looks again when pairs come or go
      return cells.get(pair)?.shown.value
    },

    /** Was it heard just now? Nobody keeps the tickers of pairs up to date that aren't on show. */
    isFresh: (pair: Pair): boolean => monotonicNow() - (cells.get(pair)?.heardAt ?? -Infinity) < freshness,

    /** Takes over a whole list: pairs that it doesn't hold are gone. */
    replace(tickers: readonly Ticker[]): void {
      const heardAt = monotonicNow()
      for (const ticker of tickers) put(ticker.symbol, ticker, heardAt)
      const now = [...new Set(tickers.map(({ symbol }) => symbol))]
      const wanted = new Set(now)
      for (const pair of cells.keys()) if (!wanted.has(pair)) cells.delete(pair)
      if (now.length !== pairs.value.length || now.some((pair, index) => pair !== pairs.value[index]))
        pairs.value = now
      batch.value++
    },

    /** Takes over the figures of the pairs that are known; of two tickers of one pair the first counts. */
    merge(tickers: readonly Ticker[]): void {
      const merged = new Set<Pair>()
      const heardAt = monotonicNow()
      for (const ticker of tickers) {
        const cell = cells.get(ticker.symbol)
        if (!cell || merged.has(ticker.symbol)) continue
        merged.add(ticker.symbol)
        put(ticker.symbol, withFigures(cell.latest, ticker), heardAt)
      }
      if (merged.size) batch.value++
    },
  })
}

/** Scale and zones stay as the list gave them. Written out field by field: a thousand spreads take ten times as long. */
function withFigures({ symbol, priceScale, label }: Ticker, ticker: Ticker): Ticker {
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
