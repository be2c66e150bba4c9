import { sleep } from '@common/time/delays'
import type { Candle, Series } from './candles'

export interface CandleSource {
  /** The time of the exchange. The phone's clock may be wrong. */
  now(): number
  /** Resolves with the candles that begin in this period, the oldest first, or with nothing after a failure. */
  fetchHistory(series: Series, from: number, to: number): Promise<Candle[] | undefined>
  /** `onGap`: the connection was lost, candles may be missing. */
  subscribe(series: Series, onCandle: (candle: Candle) => void, onGap: () => void): () => void
}

interface FeedListener {
  onFirstCandles(candles: Candle[]): void
  onOlderCandles(candles: Candle[]): void
  /** New versions of known candles, and newer ones. */
  onCandles(candles: Candle[]): void
  /** Live candles wait while the user moves the chart: they would shift it and slow it down. */
  isMoving(): boolean
  onSubscribed(): void
  /** The first candles couldn't be loaded. The feed keeps trying. */
  onFailed(): void
  /** So many candles are missing that the chart should open a new feed. */
  onOutdated(): void
}

export interface Feed {
  fetchOlder(): void
  refresh(): void
  close(): void
}

const candlesPerRequest = 300
const maxNewCandles = 100
const maxRetryDelayMs = 5000
/** All phones see a candle close at the same moment. A random delay spreads their requests. */
const minRefetchDelayMs = 1000
const maxRefetchDelayMs = 4000

export function openFeed(series: Series, source: CandleSource, listener: FeedListener): Feed {
  const { maxCandleMs } = series.interval
  let hasCandles = false
  let isClosed = false
  let oldest = Infinity
  let newest = 0
  let canFetchOlder = true
  /** Live candles that the chart doesn't show yet. */
  let pending: Candle[] = []
  let frame = 0
  let isCatchingUp = false
  let isRefetching = false
  let retryNow = () => {}
  const unsubscribe = source.subscribe(series, receive, () => void catchUp())
  void loadFirst()

  /** Retries until it succeeds. Resolves with nothing once the feed is closed. */
  async function fetchCandles(
    from: number,
    to: number,
    onFailure?: () => void,
  ): Promise<Candle[] | undefined> {
    for (let delayMs = 1000; !isClosed; delayMs = Math.min(2 * delayMs, maxRetryDelayMs)) {
      const candles = await source.fetchHistory(series, from, to)
      if (isClosed) break
      if (candles) return candles
      onFailure?.()
      await new Promise<void>((resolve) => {
        retryNow = resolve
        setTimeout(resolve, delayMs)
      })
    }
    return undefined
  }

  async function loadFirst(): Promise<void> {
    const fetchLatest = (now: number) =>
      fetchCandles(now - candlesPerRequest * maxCandleMs, now + maxCandleMs, listener.onFailed)
    const now = source.now()
    let candles = await fetchLatest(now)
    // The first response corrects the clock.
    if (candles && Math.abs(source.now() - now) > maxCandleMs) candles = await fetchLatest(source.now())
    if (!candles) return
    oldest = candles[0]?.timestamp ?? Infinity
    newest = candles.at(-1)?.timestamp ?? 0
    canFetchOlder = candles.length > 0
    hasCandles = true
    listener.onFirstCandles(candles)
    listener.onSubscribed()
    showPending()
  }

  async function fetchOlder(): Promise<void> {
    if (!hasCandles || !canFetchOlder) return
    canFetchOlder = false
    const response = await fetchCandles(oldest - candlesPerRequest * maxCandleMs, oldest - 1)
    // Some back ends return candles from outside the range.
    const candles = response?.filter(({ timestamp }) => timestamp < oldest)
    if (!candles?.[0]) return
    oldest = candles[0].timestamp
    canFetchOlder = true
    listener.onOlderCandles(candles)
  }

  function receive(candle: Candle): void {
    if (pending.at(-1)?.timestamp === candle.timestamp) pending.pop()
    pending.push(candle)
    if (hasCandles && !isCatchingUp) frame ||= requestAnimationFrame(showPending)
  }

  function showPending(): void {
    frame = listener.isMoving() ? requestAnimationFrame(showPending) : 0
    if (frame) return
    const [next] = pending
    if (newest && next && next.timestamp > newest + maxCandleMs) void catchUp()
    else add(pending.splice(0))
  }

  function add(candles: Candle[]): void {
    if (candles.length > maxNewCandles) return listener.onOutdated()
    const latest = new Map(candles.map((candle) => [candle.timestamp, candle]))
    const updates = [...latest.values()].filter(({ timestamp }) => timestamp >= newest)
    const previous = newest
    newest = updates.at(-1)?.timestamp ?? newest
    if (updates.length) listener.onCandles(updates)
    if (previous && newest > previous) void refetchClosed(previous)
  }

  /**
   * Loads closed candles again: their last live version may lack the last trades.
   */
  async function refetchClosed(from: number): Promise<void> {
    if (isRefetching) return
    isRefetching = true
    await sleep(minRefetchDelayMs + Math.random() * (maxRefetchDelayMs - minRefetchDelayMs))
    const current = newest
    const candles = await fetchCandles(from, current - 1)
    isRefetching = false
    if (candles?.length) listener.onCandles(candles)
    if (newest > current) void refetchClosed(current)
  }

  /** Loads what is missing, from the newest known candle on: it may have closed in the meantime. */
  async function catchUp(): Promise<void> {
    if (!hasCandles || isCatchingUp) return
    isCatchingUp = true
    const candles = await fetchCandles(newest, source.now() + maxCandleMs)
    isCatchingUp = false
    if (!candles) return
    add([...candles, ...pending.splice(0)])
    if (!isClosed) listener.onSubscribed()
  }

  return {
    fetchOlder: () => void fetchOlder(),
    refresh() {
      retryNow()
      void catchUp()
    },
    close() {
      isClosed = true
      unsubscribe()
      cancelAnimationFrame(frame)
      retryNow()
    },
  }
}
